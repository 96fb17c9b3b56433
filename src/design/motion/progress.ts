export function lerp(from: number, to: number, progress: number) {
  'worklet'
  return from + (to - from) * progress
}

export function clamp01(value: number) {
  'worklet'
  return Math.max(0, Math.min(1, value))
}

/** Returns the position of `value` between `start` and `end`, from 0 to 1. */
export function ramp(value: number, start: number, end: number) {
  'worklet'
  return clamp01((value - start) / (end - start))
}
