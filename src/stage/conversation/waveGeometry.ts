import { lerp } from '@/design/motion/progress'
import { WAVE_SOURCE_APEX_INSET, WAVE_SOURCE_RADIUS, WAVE_SOURCE_WIDTH } from './footerMetrics'

// The upper edge of a conversation's footer is a wave: the top of a large circle, on which ripples run from the middle
// to both sides. Unless a comment says "pixels", lengths are in units of the original drawing (`WAVE_SOURCE_WIDTH`).

/** Space for the ripples above the footer, in pixels. */
export const WAVE_HEADROOM = 80

const STEPS = 64
const WAVELENGTH = 280
/** Where the ripples start: almost in the middle. */
const RIPPLE_CENTER = 395
/** Rounds the ripples over this distance from `RIPPLE_CENTER`. Without it, the wave would have a sharp corner there. */
const CENTER_SOFTNESS = 14
/** How far the loudest voice lifts the whole edge, in pixels. */
const VOICE_LIFT = 6

/** Height of the ripples. It grows and shrinks between these two values. */
const RIPPLE_HEIGHT = { min: 4, max: 7 }

/** The values for one point of the wave's edge that do not change while it ripples. */
export type WavePlace = {
  x: number
  /** Vertical position of the edge without ripples, in pixels from the top of the canvas. */
  restY: number
  /** How much later a ripple arrives here than in the middle, as an angle in radians. */
  phaseLag: number
  /** Strength of the ripples at this point: 1 in the middle, 0 at the sides. */
  rippleStrength: number
}

/** Returns points along the wave's edge, from left to right. `width` is in pixels. */
export function wavePlaces(width: number): WavePlace[] {
  const scale = width / WAVE_SOURCE_WIDTH
  return Array.from({ length: STEPS + 1 }, (_, step) => {
    const x = (step / STEPS) * width
    const rippleDistance = Math.abs(x / scale - RIPPLE_CENTER)
    return {
      x,
      restY: circleEdgeY(x, width),
      phaseLag: ((2 * Math.PI) / WAVELENGTH) * Math.hypot(rippleDistance, CENTER_SOFTNESS),
      rippleStrength: Math.cos((Math.PI / 2) * Math.min(1, rippleDistance / (WAVE_SOURCE_WIDTH / 2))),
    }
  })
}

/** Returns the vertical position of the circle's edge at `x`, in pixels from the top of the canvas. */
function circleEdgeY(x: number, width: number) {
  const scale = width / WAVE_SOURCE_WIDTH
  const radius = WAVE_SOURCE_RADIUS * scale
  const topY = WAVE_HEADROOM + WAVE_SOURCE_APEX_INSET * scale
  return topY + radius - Math.sqrt(Math.max(0, radius ** 2 - (x - width / 2) ** 2))
}

type WaveMoment = {
  /** 0: lowest ripples. 1: highest ripples. */
  swell: number
  /** How far the ripples have moved outwards, as an angle in radians. */
  ripplePhase: number
  /** Volume of the learner's voice, from 0 to 1. */
  intensity: number
  /** 0: no ripples. 1: full ripples. */
  rippleProgress: number
  /** Pixels per unit of `RIPPLE_HEIGHT`. */
  gain: number
  verticalOffset: number
}

/** Returns the vertical position of the edge at each point, in pixels from the top of the canvas. */
export function waveEdge(places: WavePlace[], moment: WaveMoment) {
  'worklet'
  const { swell, ripplePhase, intensity, rippleProgress, gain, verticalOffset } = moment
  const baseHeight = lerp(RIPPLE_HEIGHT.min, RIPPLE_HEIGHT.max, swell)
  const height = baseHeight * gain * (1 + 0.75 * intensity) * rippleProgress
  const lift = verticalOffset - VOICE_LIFT * intensity * rippleProgress
  return places.map(
    ({ restY, phaseLag, rippleStrength }) => restY - height * Math.sin(phaseLag - ripplePhase) * rippleStrength + lift,
  )
}
