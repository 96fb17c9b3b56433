/*
 * Maps a playback status to one of three pictures and keeps no state of its own. Loading is
 * handled first and returns early, so `outline` affects just the two loudspeakers.
 */
import { StyleSheet, View } from 'react-native'
import { PlayingStatus } from '@/voice/playback/usePlayAudio'
import { CircularLoader } from '../controls/CircularLoader'
import { classicColors } from '../controls/colors'
import { Ionicons } from '../controls/icons/Ionicons'

type PlaybackIconProps = {
  status: PlayingStatus
  size: number
  color?: string
  outline?: boolean
}

/** A loudspeaker. It becomes a loader while the speech loads, and a louder loudspeaker while it plays. */
export function PlaybackIcon({ status, size, color = classicColors.black, outline = false }: PlaybackIconProps) {
  // The loader sits in a box of exactly the icon's size, so neighbouring content does not shift
  // when the status changes. The loader has two variants: size 29 gives the tiny one, size 30 the
  // small one.
  if (status === PlayingStatus.LOADING) {
    return (
      <View style={[styles.loader, { width: size, height: size }]}>
        <CircularLoader variant={size < 30 ? 'tiny' : 'small'} color={color} />
      </View>
    )
  }
  // Any status other than playing gets the medium glyph here. With `outline`, a playing icon
  // becomes `volume-high-outline`.
  const glyph = status === PlayingStatus.PLAYING ? 'volume-high' : 'volume-medium'
  return <Ionicons name={outline ? `${glyph}-outline` : glyph} size={size} color={color} />
}

const styles = StyleSheet.create({ loader: { alignItems: 'center', justifyContent: 'center' } })
