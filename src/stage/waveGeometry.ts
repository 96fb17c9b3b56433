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

export interface WaveMoment {
  width: number
  /** Of the drawing, in seconds. */
  time: number
  phase: number
  /** The learner's voice, 0 to 1. */
  intensity: number
  /** Whether the ripple is on, 0 to 1. */
  ripple: number
  amplitude: number
  verticalOffset: number
}

/** The edge's height at 65 places from left to right, in pixels below the top of the drawing surface. */
export function waveEdge({ width, time, phase, intensity, ripple, amplitude, verticalOffset }: WaveMoment) {
  'worklet'
  const scale = width / WAVE_SOURCE_WIDTH
  const radius = WAVE_SOURCE_RADIUS * scale
  const centerY = WAVE_HEADROOM + WAVE_SOURCE_APEX_INSET * scale + radius
  const swell = interpolateKeys(time, SLOW.times, SLOW.heights) + interpolateKeys(time, FAST.times, FAST.heights)
  const height = swell * scale * amplitude * (1 + 0.75 * intensity) * ripple
  const lift = verticalOffset - VOICE_LIFT * intensity * ripple
  const halfWidth = WAVE_SOURCE_WIDTH / 2

  const edge: number[] = []
  for (let step = 0; step <= STEPS; step++) {
    const x = (step / STEPS) * width
    const arc = centerY - Math.sqrt(Math.max(0, radius ** 2 - (x - width / 2) ** 2))
    const fromCenter = x / scale - RIPPLE_CENTER
    const distance = Math.sqrt(fromCenter ** 2 + CENTER_SOFTNESS ** 2)
    const envelope = Math.cos((Math.PI * Math.min(Math.abs(fromCenter), halfWidth)) / (2 * halfWidth))
    const rings = Math.sin(((2 * Math.PI) / WAVELENGTH) * distance - phase)
    edge.push(arc - height * rings * envelope + lift)
  }
  return edge
}

interface Pen {
  moveTo(x: number, y: number): unknown
  cubicTo(x1: number, y1: number, x2: number, y2: number, x: number, y: number): unknown
  lineTo(x: number, y: number): unknown
  close(): unknown
}

/** Draws the band below the edge, smooth through all its points. */
export function traceWave(pen: Pen, edge: readonly number[], width: number, bottom: number) {
  'worklet'
  const last = edge.length - 1
  const x = (index: number) => (Math.max(0, Math.min(last, index)) / last) * width
  const y = (index: number) => edge[Math.max(0, Math.min(last, index))]!
  pen.moveTo(0, y(0))
  for (let i = 0; i < last; i++) {
    pen.cubicTo(
      x(i) + (x(i + 1) - x(i - 1)) / 6,
      y(i) + (y(i + 1) - y(i - 1)) / 6,
      x(i + 1) - (x(i + 2) - x(i)) / 6,
      y(i + 1) - (y(i + 2) - y(i)) / 6,
      x(i + 1),
      y(i + 1),
    )
  }
  pen.lineTo(width, bottom)
  pen.lineTo(0, bottom)
  pen.close()
}
