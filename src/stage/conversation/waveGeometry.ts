import { WAVE_SOURCE_APEX_INSET, WAVE_SOURCE_RADIUS, WAVE_SOURCE_WIDTH } from './footerMetrics'

/** Room above the band into which the ripple may rise, in pixels. */
export const WAVE_HEADROOM = 80

const STEPS = 64
const WAVELENGTH = 280
/** The rings start a little beside the middle, and softly. */
const RIPPLE_CENTER = 395
const CENTER_SOFTNESS = 14
/** How high the loudest voice lifts the whole edge, in pixels. */
const VOICE_LIFT = 6

/** Heights of the ripple over the drawing's own time in seconds: a steady part and one that swells. */
const SLOW = { times: [13.5, 14, 15.0167, 16, 16.5], heights: [0, 4, 4, 4, 0] }
const FAST = {
  times: [13.5, 14, 14.5, 14.5167, 15.0167, 15.5167, 15.5333, 16.0333, 16.5333, 16.55, 17.05, 17.55],
  heights: [0, 3, 0, 0, 3, 0, 0, 3, 0, 0, 3, 0],
}

export function interpolateKeys(time: number, times: readonly number[], values: readonly number[]) {
  'worklet'
  const next = times.findIndex((key) => key >= time)
  if (next === 0) return values[0]!
  if (next < 0) return values[values.length - 1]!
  const [from, to] = [times[next - 1]!, times[next]!]
  return values[next - 1]! + ((time - from) / (to - from)) * (values[next]! - values[next - 1]!)
}

/** What stays the same at every place of the edge, from left to right. */
export type WavePlace = {
  x: number
  /** The arc at rest, in pixels below the top of the drawing surface. */
  arc: number
  /** How far behind the middle a ring is here, as an angle. */
  delay: number
  /** How much of the ripple is left here: none at the sides. */
  share: number
}

export function wavePlaces(width: number): WavePlace[] {
  const scale = width / WAVE_SOURCE_WIDTH
  const radius = WAVE_SOURCE_RADIUS * scale
  const centerY = WAVE_HEADROOM + WAVE_SOURCE_APEX_INSET * scale + radius
  const halfWidth = WAVE_SOURCE_WIDTH / 2
  return Array.from({ length: STEPS + 1 }, (_, step) => {
    const x = (step / STEPS) * width
    const fromCenter = x / scale - RIPPLE_CENTER
    return {
      x,
      arc: centerY - Math.sqrt(Math.max(0, radius ** 2 - (x - width / 2) ** 2)),
      delay: ((2 * Math.PI) / WAVELENGTH) * Math.hypot(fromCenter, CENTER_SOFTNESS),
      share: Math.cos((Math.PI * Math.min(Math.abs(fromCenter), halfWidth)) / (2 * halfWidth)),
    }
  })
}

type WaveMoment = {
  /** The drawing's own time, in seconds. */
  time: number
  phase: number
  /** The learner's voice, 0 to 1. */
  intensity: number
  /** Whether the ripple is on, 0 to 1. */
  ripple: number
  /** The gain of the ripple; 1 as drawn, in pixels for each unit of the drawing. */
  gain: number
  verticalOffset: number
}

/** The edge's height at every place, in pixels below the top of the drawing surface. */
export function waveEdge(places: WavePlace[], { time, phase, intensity, ripple, gain, verticalOffset }: WaveMoment) {
  'worklet'
  const swell = interpolateKeys(time, SLOW.times, SLOW.heights) + interpolateKeys(time, FAST.times, FAST.heights)
  const height = swell * gain * (1 + 0.75 * intensity) * ripple
  const lift = verticalOffset - VOICE_LIFT * intensity * ripple
  return places.map(({ arc, delay, share }) => arc - height * Math.sin(delay - phase) * share + lift)
}
