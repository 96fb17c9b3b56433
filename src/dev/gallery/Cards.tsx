/*
 * Lays out progress circles, streak icons, intro cards, a bottom fade and a shareable card with
 * fixed sample data. Nearly everything is static. Sharing is the exception: the hook gives a ref
 * and a function, the ref marks the card to be shared, and the button calls the function.
 */
import { StyleSheet, View } from 'react-native'
import { Icon } from '@/design/icons/Icon'
import { StreakIcon } from '@/design/icons/StreakIcon'
import { ProgressCircle } from '@/design/indicators/ProgressCircle'
import { BottomFadeAction } from '@/design/layout/BottomFadeAction'
import { IntroCard } from '@/design/layout/IntroCard'
import { Button } from '@/design/press/Button'
import { ShareCardSource, useShareCard } from '@/design/sharing/useShareCard'
import { AppText } from '@/design/text/AppText'
import { colors } from '@/design/tokens'
import { Section } from './Section'

export function Cards() {
  // Both come from one call and belong together: `cardRef` has to be on the `ShareCardSource`
  // below for `share` to have a card to work with.
  const { cardRef, share } = useShareCard()
  return (
    <>
      <Section title="Progress" row>
        <ProgressCircle size="small" value={2} progress={0.25} />
        <View style={styles.dark}>
          <ProgressCircle value={3} progress={0.5} />
        </View>
        <StreakIcon />
        <StreakIcon size={40} />
        <StreakIcon size={64} iconSize={32} />
      </Section>
      <Section title="Cards">
        <IntroCard
          fillParent={false}
          illustration={<Icon name="target" size={120} />}
          subtitle="At the market"
          title="Buy fruit"
          description="Ask for prices and buy what you need."
        />
        <IntroCard
          fillParent={false}
          align="left"
          title="With a footer"
          description="Texts at the left."
          footer={<Button>Start</Button>}
        />
        <IntroCard
          fillParent={false}
          spreadContent
          illustration={<Icon name="bulb" size={120} />}
          title="Spread"
          description="The texts stay at the bottom."
          style={{ height: 420 }}
        />
      </Section>
      <Section title="Bottom fade">
        <View style={styles.fadeBox}>
          <AppText variant="bodyTextL">{'Text that disappears under the action. '.repeat(14)}</AppText>
          <BottomFadeAction>
            <Button>Practise</Button>
          </BottomFadeAction>
        </View>
      </Section>
      <Section title="Share card">
        <Button onPress={share}>Share a picture</Button>
        <ShareCardSource cardRef={cardRef}>
          <View style={styles.shareCard}>
            <ProgressCircle value={3} progress={0.5} />
          </View>
        </ShareCardSource>
      </Section>
    </>
  )
}

/**
 * `fadeBox` has a fixed height and hides what overflows, so the sentence repeated 14 times runs on
 * under the action instead of stretching the section. `shareCard` has a fixed width, which keeps
 * the picture independent of the window: 360 less 50 at either side leaves 260 for its content.
 */
const styles = StyleSheet.create({
  dark: { padding: 24, borderRadius: 40, backgroundColor: colors.background.inverse },
  fadeBox: { height: 300, overflow: 'hidden' },
  shareCard: { width: 360, padding: 50, backgroundColor: colors.background.inverse },
})
