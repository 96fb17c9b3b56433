export function lerp(from: number, to: number, progress: number) {
  'worklet'
  return from + (to - from) * progress
}

export function clamp01(value: number) {
  'worklet'
  return Math.max(0, Math.min(1, value))
}

/** From 0 to 1 while the value goes from `start` to `end`; held outside. */
export function ramp(value: number, start: number, end: number) {
  'worklet'
  return clamp01((value - start) / (end - start))
}

export type Span = { y: number; height: number }

/** Which part of something lies within a box, from top to bottom. */
export function partWithin(box: Span, { y, height }: Span) {
  'worklet'
  return clamp01((Math.min(y + height, box.y + box.height) - Math.max(y, box.y)) / height)
}
