/*
 * Shows the app's buttons, a pressable card and the navigation bars in their variants, for
 * comparison by eye. One `disabled` state runs through most of the samples, so a single press
 * shows how they look when disabled. The flipping button keeps its own state apart from this,
 * since it shows an animation between two labels.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSharedValue, withTiming } from 'react-native-reanimated'
import { Icon } from '@/design/icons/Icon'
import { TopNavBar } from '@/design/layout/TopNavBar'
import { Button, type ButtonSize, type ButtonVariant, getButtonTextColor } from '@/design/press/Button'
import { NavButton } from '@/design/press/NavButton'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { AppText } from '@/design/text/AppText'
import { colors, layoutStyles, radius } from '@/design/tokens'
import { Section } from './Section'

/**
 * The types reject a name that doesn't exist, but they don't notice one that is absent: a new
 * variant or size has to be added here by hand to appear in the gallery.
 */
const VARIANTS: ButtonVariant[] = ['primary', 'secondary', 'cream100', 'blue100', 'blue500', 'pink100']
const SIZES: ButtonSize[] = ['small', 'medium', 'large']

export function Buttons() {
  // The button that changes this doesn't receive it as a prop; otherwise it would disable itself
  // and nothing could enable the samples again.
  const [disabled, setDisabled] = useState(false)
  return (
    <>
      <Section title="Buttons">
        {VARIANTS.map((variant) => (
          <Button
            key={variant}
            variant={variant}
            disabled={disabled}
            icon={<Icon name="refresh" color={getButtonTextColor(variant)} />}
          >
            {variant}
          </Button>
        ))}
        <View style={styles.row}>
          {SIZES.map((size) => (
            <Button key={size} size={size} disabled={disabled}>
              {size}
            </Button>
          ))}
        </View>
        <Button variant="secondary" onPress={() => setDisabled(!disabled)}>
          {disabled ? 'Enable all' : 'Disable all'}
        </Button>
        <FlippingButton />
      </Section>
      <Section title="Pressable">
        <PressableFeedback disabled={disabled} onPress={() => {}} style={styles.card} pressedStyle={styles.pressed}>
          <AppText variant="bodyTextL">Darker while held</AppText>
        </PressableFeedback>
      </Section>
      <Section title="Top bar">
        <View style={styles.row}>
          <NavButton icon="chevronLeft" disabled={disabled} />
          <NavButton icon="question" variant="overlay" />
          <NavButton icon="export" variant="blue500" />
          <NavButton icon="close" variant="blue700" elevated />
        </View>
        <TopNavBar title="Vocabulary" background="default" left={<NavButton icon="chevronLeft" />} />
        <TopNavBar
          title="A title that is much too long for the bar"
          titleSize="small"
          right={<NavButton icon="close" variant="overlay" />}
        />
        <TopNavBar title="History" background="history" left={<NavButton icon="chevronLeft" variant="blue700" />} />
        <TopNavBar title="Blue" background="blue" />
        <TopNavBar title="Inverse" background="inverse" />
      </Section>
    </>
  )
}

/** A button that changes its label between "Continue" and "Share". */
function FlippingButton() {
  const [flipped, setFlipped] = useState(false)
  // At 0 the button shows "Continue", at 1 "Share". The shared value carries the animation, while
  // `flipped` only remembers which end comes next.
  const progress = useSharedValue(0)
  return (
    <Button
      flipProgress={progress}
      flipChildren="Share"
      flipIcon={<Icon name="export" color={colors.content.inverse} />}
      style={layoutStyles.fullWidth}
      onPress={() => {
        setFlipped(!flipped)
        // `flipped` is still the value from before the press, although `setFlipped` has been
        // called. The first press therefore animates to 1 and the second back to 0. A press during
        // the 400 ms turns around from the value reached so far.
        progress.set(withTiming(flipped ? 0 : 1, { duration: 400 }))
      }}
    >
      Continue
    </Button>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  card: { padding: 16, borderRadius: radius.small, backgroundColor: colors.surfaces.overlay },
  pressed: { backgroundColor: colors.surfaces.user },
})
