/*
 * Loops a greeting in which the tutor leans to one speech bubble and then to the other. The `talk`
 * layer takes the listening pose and replaces some of its tracks, and `bubbleTracks` adds those of
 * each bubble. They address the groups that `bubble` draws, so the names must be the same in both
 * places.
 */
import { brimo, colors, lookingAround, poses } from '../brimo.ts'
import { ellipse, group, path, rectangle } from '../riv/drawing.ts'
import { keys, type Layer, loop, type Scene, sway } from '../riv/motion.ts'

/**
 * The last keys of `body.rotation` are written as plain numbers, so they must change together with
 * this length.
 */
const seconds = 4.8

/** Speech bubbles appear on both sides of the tutor, which turns its head to each. */
const talk: Layer = {
  name: 'talk',
  states: {
    talk: loop(seconds, {
      ...poses.listening,
      'body.rotation': keys`0 0, 0.5 -7 out, 2.2 -7, 2.8 7 out, 4.4 7, 4.8 0`,
      'body.y': sway(seconds, 0, -6, 4),
      ...bubbleTracks('bubbleLeft', 0, -1),
      ...bubbleTracks('bubbleRight', 2.3, 1),
    }),
  },
  transitions: [{ from: 'start', to: 'talk' }],
}

/**
 * A bubble pops up within 0.4 s of `start` and is gone 2.3 s after it. The left one starts at 0
 * and the right one at 2.3, so they take turns, and the right one has vanished at 4.6, before the
 * loop restarts. A `start` above 2.5 would put keys after the end.
 */
function bubbleTracks(name: string, start: number, side: number) {
  const [far, near] = [side * 400, side * 270]
  return {
    [`${name}.x`]: keys`0 ${far}, ${start} ${far}, ${start + 0.5} ${near} out, ${seconds} ${near}`,
    [`${name}.scaleX`]: keys`0 0, ${start} 0, ${start + 0.4} 1 overshoot, ${start + 2} 1, ${start + 2.3} 0 in, ${seconds} 0`,
    [`${name}.scaleY`]: keys`0 0, ${start} 0, ${start + 0.4} 1 overshoot, ${start + 2} 1, ${start + 2.3} 0 in, ${seconds} 0`,
  }
}

/**
 * `side` is -1 for the left bubble. This turns the tail's x values positive, so it points right,
 * towards the tutor.
 */
function bubble(name: string, side: number, color: string) {
  return group(name, { y: -34 }, [
    path({
      points: [
        [side * -20, 30],
        [side * -84, 30],
        [side * -82, 76],
      ],
      closed: true,
      fill: color,
      stroke: { color, width: 12 },
    }),
    rectangle({ width: 200, height: 108, corner: 54, fill: color }),
    ...[-1, 0, 1].map((place) => ellipse({ x: place * 40, width: 22, height: 22, fill: colors.white })),
  ])
}

export default {
  artboard: { name: 'Greeting', width: 1000, height: 360 },
  drawing: [
    group('scene', { x: 500, y: 196 }, [
      bubble('bubbleLeft', -1, colors.yellow),
      bubble('bubbleRight', 1, colors.pink),
      group('tutor', { scaleX: 1.5, scaleY: 1.5 }, brimo()),
    ]),
  ],
  layers: [talk, lookingAround],
} satisfies Scene
