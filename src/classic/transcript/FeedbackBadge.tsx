/*
 * Draws the round button beside which the tutor's feedback can be opened, and holds the looks
 * shared with `FeedbackContent`. The button keeps no state: `open` comes from the parent, and a
 * press only reports back through `onPress`. Whether the feedback is a correction decides the icon
 * and the colours, and `open` decides how these colours are used.
 */
import { StyleSheet } from 'react-native'
import type { Feedback } from '@/core/records/conversation'
import { useLocalization } from '@/core/texts/useLocalization'
import { AnimatedPressable } from '@/design/press/AnimatedPressable'
import { triggerHaptic } from '@/platform/touch/haptics'
import { classicColors } from '../controls/colors'
import { Ionicons } from '../controls/icons/Ionicons'
import { adjustColorBrightness } from '../controls/shades'

const { yellow, green, orange } = classicColors

/** Colours and icons for the two kinds of feedback. */
export const FEEDBACK_LOOKS = {
  correction: { color: orange, background: adjustColorBrightness(yellow, 0.85), glyph: 'medical' },
  perfect: { color: green, background: adjustColorBrightness(green, 0.88), glyph: 'checkmark' },
} as const

type FeedbackBadgeProps = { feedback: Feedback; open: boolean; onPress: () => void }

/** A button that shows or hides the tutor's feedback on an answer. */
export function FeedbackBadge({ feedback, open, onPress }: FeedbackBadgeProps) {
  const { t } = useLocalization()
  // Opening swaps the colours. A correction has an orange icon on the pale background while
  // closed, and a white icon on orange while open.
  const { color, background, glyph } = FEEDBACK_LOOKS[feedback.show_correction ? 'correction' : 'perfect']
  return (
    <AnimatedPressable
      role="button"
      aria-label={t('accessibility.feedback')}
      aria-expanded={open}
      hitSlop={10}
      onPress={() => {
        // The haptic comes first, so the press is felt before the parent starts its update.
        triggerHaptic('medium')
        onPress()
      }}
      style={{
        ...styles.badge,
        backgroundColor: open ? color : background,
        transitionProperty: 'backgroundColor',
        transitionDuration: 300,
      }}
    >
      <Ionicons name={glyph} size={16} color={open ? 'white' : color} />
    </AnimatedPressable>
  )
}

/**
 * A radius of 12 is half of 24 and makes a circle. The `hitSlop` of 10 on each side widens the
 * touch area to 24 + 2 * 10 = 44.
 */
const styles = StyleSheet.create({
  badge: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
})
