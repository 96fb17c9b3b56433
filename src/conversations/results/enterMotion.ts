import { ramp } from '@/design/progress'

/** How the results of a conversation come in, piece by piece, while one progress value runs from 0 to 1. */

export type Window = readonly [start: number, end: number]

/** Where `progress` stands between the window's ends: 0 before it, 1 after it. */
export function progressIn(progress: number, [start, end]: Window) {
  'worklet'
  return ramp(progress, start, end)
}

/** Eases out, but beyond the end and back: the further, the larger `beyond`. */
export function overshoot(progress: number, beyond = 1.7) {
  'worklet'
  const left = 1 - progress
  return 1 - left ** 2 * ((beyond + 1) * left - beyond)
}
