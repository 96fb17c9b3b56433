/*
 * Lays a heading and a column of tappable phrases over the conversation. Two window checks choose
 * the spacing, the heading's size and whether the bubbles keep their sideways offsets. The layer
 * fades out when its parent stops rendering it, and each bubble is drawn by a `BubbleRow`.
 */
import { StyleSheet, View } from 'react-native'
import Animated, { FadeOut } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLocalization } from '@/core/texts/useLocalization'
import { useIsLowWindow, useIsVeryLowWindow } from '@/design/layout/useIsLowWindow'
import { AnimatedAppText } from '@/design/text/AppText'
import { colors, spacing, tabletStyles } from '@/design/tokens'
import { isTablet } from '@/design/type'
import { BubbleRow } from './bubbles/BubbleRow'
import { useRise } from './bubbles/useRise'
import type { ConversationBubble } from './ConversationBubble'

/** How long the bubbles take to fade out. Screens wait for this before they move the character. */
export const BRIMO_CONVERSATION_BUBBLES_EXIT_MS = 200

type Props = {
  heading?: string
  bubbles: ConversationBubble[]
  interactive?: boolean
}

/**
 * A bubble's `id` is its React key, so it must be unique in the list and stay the same between
 * renders. Otherwise rows would be mixed up or mounted again.
 */
export function BrimoConversationBubbles({ heading, bubbles, interactive = true }: Props) {
  const { t } = useLocalization()
  const insets = useSafeAreaInsets()
  const isLow = useIsLowWindow()
  const isVeryLow = useIsVeryLowWindow()
  const gapAboveHeading = isLow ? spacing[16] : spacing[40]
  // A very low window drops the gap above the heading completely, whatever `isLow` chose. A normal
  // window adds `spacing[64]` and `spacing[40]` to the top inset.
  const top = insets.top + spacing[64] + (isVeryLow ? 0 : gapAboveHeading)
  const headingStyle = useRise(420)
  // With `box-none`, touches that miss the bubbles reach what lies behind this full-screen layer.
  return (
    <Animated.View
      pointerEvents="box-none"
      exiting={FadeOut.duration(BRIMO_CONVERSATION_BUBBLES_EXIT_MS)}
      style={[StyleSheet.absoluteFill, styles.layer, { paddingTop: top }]}
    >
      <AnimatedAppText
        variant={isVeryLow ? 'headingL' : 'headingXl'}
        role="heading"
        style={[styles.heading, isLow && styles.lowHeading, isVeryLow && styles.veryLowHeading, headingStyle]}
      >
        {heading ?? t('new.plan.title')}
      </AnimatedAppText>
      <View
        pointerEvents="box-none"
        style={[
          styles.list,
          isLow && styles.lowList,
          isVeryLow && styles.veryLowList,
          isTablet && tabletStyles.compactColumn,
        ]}
      >
        {bubbles.map((bubble, index) => (
          <BubbleRow
            key={bubble.id}
            bubble={isLow ? { ...bubble, offset: 0 } : bubble}
            index={index}
            interactive={interactive}
          />
        ))}
      </View>
    </Animated.View>
  )
}

/**
 * The low and very low entries change only margins and gaps. They work because they come after the
 * base style in the arrays above, where a later entry wins, so a very low window overrides a low
 * one.
 */
const styles = StyleSheet.create({
  layer: {
    zIndex: 6,
    paddingHorizontal: spacing[24],
    paddingBottom: spacing[120] + spacing[24],
  },
  heading: { color: colors.content.primary, textAlign: 'center', marginBottom: spacing[40] },
  list: { gap: spacing[16] },
  lowHeading: { marginBottom: spacing[24] },
  lowList: { gap: spacing[8] },
  veryLowHeading: { marginBottom: spacing[8] },
  veryLowList: { gap: spacing[4] },
})
