import type { LocalAudioTrack, RemoteAudioTrack } from 'livekit-client'

export type Track = LocalAudioTrack | RemoteAudioTrack

/**
 * Calls `watch` now, and again each time the track continues with another microphone, because the last one was
 * unplugged.
 */
export function followTrack(track: Track, watch: () => () => void) {
  let stop = watch()
  const restart = () => {
    stop()
    stop = watch()
  }
  track.on('restarted', restart)
  return () => {
    track.off('restarted', restart)
    stop()
  }
}
