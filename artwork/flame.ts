import { colors, smallFace } from './brimo.ts'
import { type Curve, type Drawing, ellipse, group, path } from './riv/drawing.ts'
import { keys, type Layer, loop, type Tracks } from './riv/motion.ts'

/**
 * Returns the outline of a flame whose base is at (0, 0), wide enough for a face above a number.
 * Except at the tip, both handles of each point lie on one line, so that the outline has no kinks.
 */
function flameOutline(width: number, height: number): Curve[] {
  const [w, h] = [width / 2, height]
  return [
    { at: [0, 0], before: [w * 0.58, 0], after: [-w * 0.58, 0] },
    { at: [-w, -h * 0.42], before: [0, h * 0.24], after: [0, -h * 0.18] },
    { at: [-w * 0.56, -h * 0.79], before: [-w * 0.24, h * 0.095], after: [w * 0.2, -h * 0.08] },
    { at: [w * 0.14, -h], before: [-w * 0.06, h * 0.1], after: [w * 0.02, h * 0.09] },
    { at: [w * 0.64, -h * 0.74], before: [-w * 0.18, -h * 0.075], after: [w * 0.2, h * 0.083] },
    { at: [w, -h * 0.42], before: [0, -h * 0.16], after: [0, h * 0.24] },
  ]
}

const outer = flameOutline(216, 302)
const inner = flameOutline(188, 270)

const sparks = [
  { x: -76, size: 15, start: 0 },
  { x: 80, size: 12, start: 0.7 },
  { x: -60, size: 10, start: 1.3 },
]

/** The flame of a streak: 216 wide, 302 high, standing on (0, 0). The app shows a white number below its face. */
export function flame(): Drawing[] {
  return [
    ...sparks.map(({ x, size }, index) =>
      ellipse({ name: `spark${index}`, x, y: -180, width: size, height: size, fill: colors.yellow, opacity: 0 }),
    ),
    path({
      name: 'side',
      x: 50,
      y: -38,
      rotation: 12,
      points: flameOutline(84, 232),
      closed: true,
      fill: colors.yellow,
    }),
    path({ name: 'outer', points: outer, closed: true, fill: colors.yellow }),
    path({ name: 'inner', y: -6, points: inner, closed: true, fill: colors.pink }),
    group('face', { x: 0, y: -211, scaleX: 1.15, scaleY: 1.15 }, smallFace()),
  ]
}

const seconds = 2

/** One cycle of the fire. It ends as it begins, so it can loop. */
export function burningTracks(): Tracks {
  return {
    ...flickerTracks('outer', outer, 18, 0),
    ...flickerTracks('inner', inner, 9, 0.2),
    'side.rotation': keys`0 12, 0.5 9, 1.1 12, 1.6 10, 2 12`,
    'side.scaleY': keys`0 1, 0.4 0.92, 0.9 1.03, 1.5 0.95, 2 1`,
    'face.x': keys`0 0, 0.5 3, 1.5 -3, 2 0`,
    'face.rotation': keys`0 0, 0.5 4, 1.5 -4, 2 0`,
    ...Object.assign(
      {},
      ...sparks.map(({ x, start }, index) => ({
        [`spark${index}.y`]: keys`0 -180, ${start} -180, ${start + 0.7} -284 out, 2 -284`,
        [`spark${index}.x`]: keys`0 ${x}, ${start} ${x}, ${start + 0.7} ${x * 1.15}, 2 ${x * 1.15}`,
        [`spark${index}.opacity`]: keys`0 0, ${start} 0, ${start + 0.1} 1, ${start + 0.45} 1, ${start + 0.7} 0, 2 0`,
      })),
    ),
  }
}

/** Moves the tip and the sides of a flame, each at its own time. The base does not move. */
function flickerTracks(name: string, outline: Curve[], reach: number, lag: number): Tracks {
  const [left, [tipX, tipY], right] = [outline[2]!.at, outline[3]!.at, outline[4]!.at]
  return {
    [`${name}.3.vertexX`]: keys`0 ${tipX}, ${0.4 + lag} ${tipX + reach}, ${0.9 + lag} ${tipX - reach * 0.7}, ${1.4 + lag} ${tipX + reach * 0.4}, 2 ${tipX}`,
    [`${name}.3.vertexY`]: keys`0 ${tipY}, ${0.3 + lag} ${tipY + 14}, ${0.7 + lag} ${tipY}, ${1.2 + lag} ${tipY + 16}, 2 ${tipY}`,
    [`${name}.4.vertexY`]: keys`0 ${right[1]}, ${0.5 + lag} ${right[1] - 10}, ${1.1 + lag} ${right[1] + 8}, 2 ${right[1]}`,
    [`${name}.2.vertexY`]: keys`0 ${left[1]}, ${0.6 + lag} ${left[1] + 8}, ${1.2 + lag} ${left[1] - 8}, 2 ${left[1]}`,
    [`${name}.scaleX`]: keys`0 1, 0.5 1.02, 1 0.99, 1.5 1.02, 2 1`,
  }
}

export const burningLayer: Layer = {
  name: 'fire',
  states: { burning: loop(seconds, burningTracks()) },
  transitions: [{ from: 'start', to: 'burning' }],
}
