import type { FakeRoom } from './FakeRoom'

/** Replaces `@/platform/trackProcessors`. */
export function watchVolume(track: FakeRoom['voice'], onVolume: (volume: number) => void) {
  const timer = setInterval(() => onVolume(track.loudness), 25)
  return () => clearInterval(timer)
}
export const watchSpectrum = () => () => {}
export const watchAudio = async () => () => {}
