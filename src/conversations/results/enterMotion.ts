import { ramp } from '@/design/motion/progress'

/**
 * Range of a progress value, from 0 to 1, in which one element is animated. With different ranges, a single progress
 * value moves several elements one after another.
 */
export type ProgressWindow = readonly [start: number, end: number]

/** Returns the progress within the window: 0 before `start`, 1 after `end`. */
export function progressIn(progress: number, [start, end]: ProgressWindow) {
  'worklet'
  return ramp(progress, start, end)
}

/** An easing that rises above 1, then returns to 1. With a larger `strength`, it rises further. */
export function overshoot(progress: number, strength = 1.7) {
  'worklet'
  const remaining = 1 - progress
  return 1 - remaining ** 2 * ((strength + 1) * remaining - strength)
}
