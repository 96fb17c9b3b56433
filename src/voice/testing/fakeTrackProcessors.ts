/*
 * Reports a fake room's `loudness` every 25 ms from a plain interval, so volume listeners run
 * without real audio.
 */
import type { VolumeListener } from '@/platform/sound/loudness'
import type { FakeRoom } from './FakeRoom'

/** Replaces `@/platform/sound/trackProcessors`. */
export function watchVolume(track: FakeRoom['voice'], onVolume: VolumeListener) {
  const timer = setInterval(() => onVolume(track.loudness, Date.now()), 25)
  return () => clearInterval(timer)
}
export const watchSpectrum = () => () => {}
export const watchAudio = async () => () => {}
