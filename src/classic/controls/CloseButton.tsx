/*
 * Shows a close icon with a translated label, because the icon alone gives screen readers no text.
 * The caller's `onPress` does the closing, and `size` passes through `scaledFontSize` before it
 * reaches the icon.
 */
import type { StyleProp, ViewStyle } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { scaledFontSize } from './fonts'
import { Ionicons } from './icons/Ionicons'

type CloseButtonProps = { onPress: () => void; size?: number; style?: StyleProp<ViewStyle> }

export function CloseButton({ onPress, size = 30, style }: CloseButtonProps) {
  const { t } = useLocalization()
  return (
    <PressableFeedback aria-label={t('accessibility.close')} onPress={onPress} style={style}>
      <Ionicons name="close" size={scaledFontSize(size)} />
    </PressableFeedback>
  )
}
