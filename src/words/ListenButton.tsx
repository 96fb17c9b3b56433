/*
 * Puts SpeakerIcon into a pressable with a translated label. It keeps no playback state: the
 * parent starts the speech in onPress and passes the new status back.
 */
import type { StyleProp, ViewStyle } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { spacing } from '@/design/tokens'
import type { PlayingStatus } from '@/voice/playback/usePlayAudio'
import { SpeakerIcon } from './SpeakerIcon'

type Props = {
  status: PlayingStatus
  size: number
  hitSlop?: number
  /**
   * If undefined, SpeakerIcon uses its own default, the accent colour.
   */
  color?: string
  /**
   * The status doesn't disable the button, so a parent that wants no presses during playback has
   * to set this.
   */
  disabled?: boolean
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

/** A button with a loudspeaker icon, which shows the playback `status`. */
export function ListenButton({ status, size, hitSlop = spacing[8], color, disabled, onPress, style }: Props) {
  const { t } = useLocalization()
  return (
    <PressableFeedback
      aria-label={t('accessibility.listen')}
      disabled={disabled}
      hitSlop={hitSlop}
      onPress={onPress}
      style={style}
    >
      <SpeakerIcon status={status} size={size} color={color} />
    </PressableFeedback>
  )
}
