/*
 * Moves a card between the full window and a pill in the header, following a shared progress
 * value. The card is just a drawing and ignores touches. A separate button without a background
 * lies at the pill's place while `pressEnabled` is set.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import Animated, { interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLocalization } from '@/core/texts/useLocalization'
import { colors, spacing } from '@/design/tokens'
import { Pressable } from '@/platform/touch/Pressable'
import { headerCenterY, overshootAmount } from '../conversation/chrome/poses'
import { cardPosition, PILL_HEIGHT, pillWidth } from './cardPosition'

type Props = {
  /** 0: the card covers the window. 1: it is a pill in the header. */
  progress: SharedValue<number>
  /** Below 1 while the character bounces in the header. The pill bounces with it. */
  overshootSettle?: SharedValue<number>
  onPress: () => void
  pressEnabled?: boolean
}

/** The white card behind the tutor. It shrinks into a pill in the header, which uncovers the transcript. */
export function TranscriptCarrier({ progress, overshootSettle, onPress, pressEnabled = false }: Props) {
  const { t } = useLocalization()
  const { width, height } = useWindowDimensions()
  const { top: topInset } = useSafeAreaInsets()
  const overshoot = overshootAmount(headerCenterY(topInset))
  // The button uses the pill's final size and place, so it does not follow the card's animation.
  const buttonWidth = pillWidth(width)

  // Reads the shared values inside the animated style, so the card can move without rendering the
  // component again.
  const cardStyle = useAnimatedStyle(() => {
    const openProgress = progress.get()
    // Without `overshootSettle`, the value 1 means no bounce.
    const settleProgress = overshootSettle?.get() ?? 1
    const box = cardPosition(openProgress, { width, height, topInset })
    // Multiplying by `openProgress` keeps a full-window card still. With an overshoot of 10, a
    // settle value of 0.5 and a progress of 1, the pill sits 5 pixels higher.
    const bounce = overshoot * (1 - settleProgress) * openProgress
    // The shadow stays faint up to a progress of 0.6 and then grows: at 0.8, alpha is 0.055.
    const alpha = interpolate(openProgress, [0.6, 1], [0.01, 0.1], 'clamp')
    return {
      width: box.width,
      height: box.height,
      borderRadius: Math.min(box.width, box.height) / 2,
      boxShadow: `0px 8px 25px rgba(0, 0, 0, ${alpha.toFixed(3)})`,
      transform: [{ translateX: box.left }, { translateY: box.top - bounce }],
    }
  })

  return (
    <View pointerEvents="box-none" style={[StyleSheet.absoluteFill, styles.layer]}>
      <Animated.View pointerEvents="none" style={[styles.card, cardStyle]} />
      {pressEnabled && (
        <Pressable
          role="button"
          aria-label={t('new.conversation.backToVoice')}
          onPress={onPress}
          style={[styles.button, { left: (width - buttonWidth) / 2, width: buttonWidth, top: topInset + spacing[8] }]}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { overflow: 'hidden' },
  card: { position: 'absolute', top: 0, left: 0, backgroundColor: colors.background.default },
  button: { position: 'absolute', height: PILL_HEIGHT },
})
