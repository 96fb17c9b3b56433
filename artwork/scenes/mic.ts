/*
 * Describes a looping scene of a microphone with a face, which sways while sound waves appear on
 * both sides. Tracks find their shapes by name, so the names that the drawing helper generates
 * must equal those in the animation layer.
 */
import { colors, lookingAround, smallFace } from '../brimo.ts'
import { type Drawing, group, path, rectangle } from '../riv/drawing.ts'
import { keys, type Layer, loop, type Scene, sway } from '../riv/motion.ts'

/**
 * The rotation keys spell out 2.4 as their end and must change together with this number.
 */
const seconds = 2.4

/** A sound wave on each side of the microphone. */
function soundWaves(name: string, distance: number): Drawing[] {
  // The side is part of the name, as in "near-1" and "near1", and the negative scale mirrors the
  // left wave. A distance of 66 gives an arc from y -22 to 22, so farther waves are also taller.
  return [-1, 1].map((side) =>
    path({
      name: `${name}${side}`,
      x: side * distance,
      y: -14,
      scaleX: side,
      points: [
        { at: [0, -distance / 3], before: [0, 0], after: [distance / 6, distance / 5] },
        { at: [0, distance / 3], before: [distance / 6, -distance / 5], after: [0, 0] },
      ],
      stroke: { color: colors.yellow, width: 10 },
    }),
  )
}

const talking: Layer = {
  name: 'microphone',
  states: {
    on: loop(seconds, {
      'microphone.y': sway(seconds, 0, -5, 2),
      'microphone.rotation': keys`0 0, 0.6 -5, 1.8 5, 2.4 0`,
      ...Object.fromEntries(
        ['near', 'far'].flatMap((name, index) =>
          [-1, 1].map((side) => {
            // The near waves start at 0.2 s and the far ones at 0.42 s, so the sound seems to
            // travel outwards. The far waves are gone at 1.72 s, which must stay below the length
            // of the loop to keep the keys in order.
            const start = 0.2 + index * 0.22
            return [
              `${name}${side}.opacity`,
              keys`0 0, ${start} 0, ${start + 0.3} 1, ${start + 0.9} 1, ${start + 1.3} 0, ${seconds} 0`,
            ]
          }),
        ),
      ),
    }),
  },
  transitions: [{ from: 'start', to: 'on' }],
}

/**
 * The face and the stand belong to the microphone group and move with it, while the waves stay in
 * place.
 */
export default {
  artboard: { name: 'mic', width: 240, height: 240 },
  drawing: [
    group('scene', { x: 120, y: 116 }, [
      ...soundWaves('near', 66),
      ...soundWaves('far', 92),
      group('microphone', {}, [
        rectangle({ y: 78, width: 12, height: 40, corner: 6, fill: colors.blue }),
        rectangle({ y: 98, width: 62, height: 14, corner: 7, fill: colors.blue }),
        path({
          points: [
            { at: [-46, -8], before: [0, 0], after: [0, 44] },
            { at: [0, 56], before: [-30, 0], after: [30, 0] },
            { at: [46, -8], before: [0, 44], after: [0, 0] },
          ],
          stroke: { color: colors.blue, width: 12 },
        }),
        rectangle({ y: -26, width: 64, height: 124, corner: 32, fill: colors.pink }),
        group('face', { y: -36 }, smallFace()),
      ]),
    ]),
  ],
  layers: [talking, lookingAround],
} satisfies Scene
