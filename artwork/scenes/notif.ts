/*
 * Describes a looping scene of a ringing bell with a face and a badge. One layer swings the bell
 * and pulses the badge, and the imported layer runs beside it.
 */
import { colors, lookingAround, smallFace } from '../brimo.ts'
import { ellipse, group, path } from '../riv/drawing.ts'
import { keys, type Layer, loop, type Scene } from '../riv/motion.ts'

/**
 * The swings shrink from 14 degrees to 2 and end at 1.3 s, and the bell then rests until 2.6 s.
 * The clapper peaks 0.04 s after the bell and on the opposite side, so it seems to lag behind.
 */
const ringing: Layer = {
  name: 'bell',
  states: {
    ringing: loop(2.6, {
      'bell.rotation': keys`0 0, 0.12 14, 0.32 -13, 0.52 11, 0.72 -8, 0.92 5, 1.12 -2, 1.3 0, 2.6 0`,
      'clapper.x': keys`0 0, 0.16 -14, 0.36 14, 0.56 -12, 0.76 9, 0.96 -5, 1.2 0, 2.6 0`,
      'badge.scaleX': keys`0 1, 0.1 1, 0.3 1.25 out, 0.7 1, 2.6 1`,
      'badge.scaleY': keys`0 1, 0.1 1, 0.3 1.25 out, 0.7 1, 2.6 1`,
    }),
  },
  transitions: [{ from: 'start', to: 'ringing' }],
}

/**
 * The group's origin lies near the top of the bell, so the rotation swings the bell from there and
 * carries the clapper, face and badge along.
 */
export default {
  artboard: { name: 'notif', width: 240, height: 240 },
  drawing: [
    group('bell', { x: 120, y: 34 }, [
      ellipse({ name: 'clapper', y: 152, width: 38, height: 38, fill: colors.blue }),
      ellipse({ y: 8, width: 26, height: 26, fill: colors.yellow }),
      path({
        points: [
          { at: [0, 8], before: [-36, 0], after: [36, 0] },
          { at: [58, 70], before: [0, -36], after: [0, 34] },
          { at: [78, 132], before: [-14, -20], after: [10, 14] },
          { at: [62, 150], before: [14, 0], after: [0, 0] },
          { at: [-62, 150], before: [0, 0], after: [-14, 0] },
          { at: [-78, 132], before: [-10, 14], after: [14, -20] },
          { at: [-58, 70], before: [0, 34], after: [0, -36] },
        ],
        closed: true,
        fill: colors.yellow,
      }),
      group('face', { y: 84 }, smallFace()),
      ellipse({ name: 'badge', x: 52, y: 26, width: 44, height: 44, fill: colors.pink }),
    ]),
  ],
  layers: [ringing, lookingAround],
} satisfies Scene
