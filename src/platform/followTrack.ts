import type { LocalAudioTrack, RemoteAudioTrack } from 'livekit-client'

export type Track = LocalAudioTrack | RemoteAudioTrack

/** A microphone that was unplugged gives way to another in the same track: whoever watches its sound begins anew. */
export function followTrack(track: Track, watch: () => () => void) {
  let stop = watch()
  const beginAnew = () => {
    stop()
    stop = watch()
  }
  track.on('restarted', beginAnew)
  return () => {
    track.off('restarted', beginAnew)
    stop()
  }
}
