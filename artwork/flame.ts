import { colors, smallFace } from './brimo.ts'
import { type Drawing, ellipse, group, path, type Vertex } from './riv/drawing.ts'
import { keys, type Layer, loop, type Tracks } from './riv/motion.ts'

/** A tongue of fire standing on (0, 0), `width` and `height` large, its tip leaning to the right. */
function tongue(width: number, height: number): Vertex[] {
  const [w, h] = [width / 2, height]
  return [
    { at: [0, 0], before: [w * 0.56, 0], after: [-w * 0.56, 0] },
    { at: [-w, -h * 0.34], before: [0, h * 0.19], after: [0, -h * 0.2] },
    { at: [-w * 0.42, -h * 0.68], before: [-w * 0.2, h * 0.1], after: [w * 0.22, -h * 0.1] },
    { at: [w * 0.1, -h], before: [-w * 0.06, h * 0.14], after: [w * 0.2, h * 0.1] },
    { at: [w * 0.56, -h * 0.62], before: [-w * 0.1, -h * 0.12], after: [w * 0.16, h * 0.05] },
    { at: [w, -h * 0.32], before: [0, -h * 0.14], after: [0, h * 0.18] },
  ]
}

const sparks = [
  { x: -70, size: 15, start: 0 },
  { x: 62, size: 12, start: 0.7 },
  { x: -18, size: 10, start: 1.3 },
]

/** The flame of a streak, 230 wide and 300 high, standing on (0, 0). White numbers are read on its lower half. */
export function flame(): Drawing[] {
  return [
    ...sparks.map(({ x, size }, index) =>
      ellipse({ name: `spark${index}`, x, y: -200, width: size, height: size, fill: colors.yellow, opacity: 0 }),
    ),
    path({ name: 'outer', points: tongue(230, 304), closed: true, fill: colors.yellow }),
    path({ name: 'inner', y: -6, points: tongue(204, 236), closed: true, fill: colors.pink }),
    group('face', { x: 0, y: -176, scaleX: 1.15, scaleY: 1.15 }, smallFace()),
  ]
}

const seconds = 2

/** One seamless turn of the fire. */
export function burning(): Tracks {
  return {
    ...flicker('outer', 304, 230, 0),
    ...flicker('inner', 236, 204, 0.3),
    'face.x': keys`0 0, 0.5 4, 1.5 -4, 2 0`,
    'face.rotation': keys`0 0, 0.5 4, 1.5 -4, 2 0`,
    ...Object.assign(
      {},
      ...sparks.map(({ x, start }, index) => ({
        [`spark${index}.y`]: keys`0 -200, ${start} -200, ${start + 0.7} -310 out, 2 -310`,
        [`spark${index}.x`]: keys`0 ${x}, ${start} ${x}, ${start + 0.7} ${x * 1.25}, 2 ${x * 1.25}`,
        [`spark${index}.opacity`]: keys`0 0, ${start} 0, ${start + 0.1} 1, ${start + 0.45} 1, ${start + 0.7} 0, 2 0`,
      })),
    ),
  }
}

/** The tip and the shoulders sway, each in its own time; the foot stands. */
function flicker(name: string, height: number, width: number, lag: number): Tracks {
  const [tipX, tipY] = [width * 0.05, -height]
  const shoulder = -height * 0.62
  return {
    [`${name}.3.vertexX`]: keys`0 ${tipX}, ${0.4 + lag} ${tipX + 22}, ${0.9 + lag} ${tipX - 16}, ${1.4 + lag} ${tipX + 8}, 2 ${tipX}`,
    [`${name}.3.vertexY`]: keys`0 ${tipY}, ${0.3 + lag} ${tipY + 14}, ${0.7 + lag} ${tipY - 6}, ${1.2 + lag} ${tipY + 16}, 2 ${tipY}`,
    [`${name}.4.vertexY`]: keys`0 ${shoulder}, ${0.5 + lag} ${shoulder - 16}, ${1.1 + lag} ${shoulder + 10}, 2 ${shoulder}`,
    [`${name}.2.vertexY`]: keys`0 ${-height * 0.68}, ${0.6 + lag} ${-height * 0.68 + 12}, ${1.2 + lag} ${-height * 0.68 - 10}, 2 ${-height * 0.68}`,
    [`${name}.scaleX`]: keys`0 1, 0.5 1.02, 1 0.99, 1.5 1.02, 2 1`,
  }
}

export const fire: Layer = {
  name: 'fire',
  states: { burning: loop(seconds, burning()) },
  transitions: [{ from: 'start', to: 'burning' }],
}
