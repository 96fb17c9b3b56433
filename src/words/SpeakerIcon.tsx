import { Icon } from '@/design/icons/Icon'
import { CircularLoader } from '@/design/loading/CircularLoader'
import { colors } from '@/design/tokens'
import { PlayingStatus } from '@/voice/playback/usePlayAudio'

type Props = { status: PlayingStatus; size: number; color?: string }

/** A loudspeaker icon, which is filled during playback. While the speech is loading, it is a loading indicator. */
export function SpeakerIcon({ status, size, color = colors.content.accent }: Props) {
  if (status === PlayingStatus.LOADING) return <CircularLoader size={size} color={color} />
  return <Icon name={status === PlayingStatus.PLAYING ? 'volumeFill' : 'volumeLine'} size={size} color={color} />
}
