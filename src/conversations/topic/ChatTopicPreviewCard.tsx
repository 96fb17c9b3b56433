/*
 * Shows one library topic as a card that fades and grows in or out as `visible` changes. A single
 * progress value drives the look and also decides when the buttons can be reached, so the two
 * can't drift apart. What a button does is left to the two callbacks.
 */
import { StyleSheet, View } from 'react-native'
import Animated, { Easing, interpolate, useAnimatedStyle } from 'react-native-reanimated'
import { BrimoIcon } from '@/conversations/topic/BrimoIcon'
import type { LibraryTopic } from '@/core/records/topic'
import { useLocalization } from '@/core/texts/useLocalization'
import { IntroCard } from '@/design/layout/IntroCard'
import { useIsPast } from '@/design/motion/useIsPast'
import { useSwitchProgress } from '@/design/motion/useSwitchProgress'
import { Button } from '@/design/press/Button'
import { spacing } from '@/design/tokens'
import { isTablet, TABLET_COMPACT_WIDTH } from '@/design/type'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { localizeTopicCategory } from './sheet/topicTabs'

const APPEAR_TIMING = { duration: 320, easing: Easing.out(Easing.cubic) }

type Props = {
  topic: LibraryTopic | undefined
  visible: boolean
  onPracticeRoleplay: () => void
  onStartLesson: () => void
}

/** A topic from the library, with buttons that start it as a roleplay or as a lesson. */
export function ChatTopicPreviewCard({ topic, visible, onPracticeRoleplay, onStartLesson }: Props) {
  const { t } = useLocalization()
  // `animateOnMount` is for a card that is mounted with `visible` already true. It should appear
  // with the same motion as one that is switched on later.
  const progress = useSwitchProgress(visible, APPEAR_TIMING, { animateOnMount: true })
  // Reachability follows the animation rather than `visible`. At the threshold of 0.5 the card has
  // half its opacity and a scale of 0.925, halfway from 0.85 to 1.
  const isReachable = useIsPast(progress, 0.5)
  const style = useAnimatedStyle(() => ({
    opacity: progress.get(),
    transform: [{ scale: interpolate(progress.get(), [0, 1], [0.85, 1]) }],
  }))
  // This has to stay below the hooks. The topic can be undefined in one render and set in the
  // next, and React needs the same hooks to run in both.
  if (!topic) return null
  return (
    <Animated.View {...unreachableIf(!isReachable)} style={[styles.place, style]}>
      <IntroCard
        fillParent={false}
        illustration={<BrimoIcon icon={topic.icon} />}
        subtitle={localizeTopicCategory(topic.category, t)}
        title={topic.title}
        footer={
          <View style={styles.buttons}>
            <Button size="large" onPress={onPracticeRoleplay}>
              {t('new.roleplay.practice')}
            </Button>
            <Button size="large" variant="cream100" onPress={onStartLesson}>
              {t('new.lesson.start')}
            </Button>
          </View>
        }
      />
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  place: { width: isTablet ? TABLET_COMPACT_WIDTH : 320, maxWidth: '100%' },
  buttons: { gap: spacing[16] },
})
