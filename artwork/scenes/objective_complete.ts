import { brimo, colors, glances, poses } from '../brimo.ts'
import { type Drawing, ellipse, group, rectangle } from '../riv/drawing.ts'
import { type Key, keys, type Layer, loop, once, type Scene, still, sway, type Tracks, travel } from '../riv/motion.ts'

/** The scene covers the screen. The pills of the conversation stand in its middle when it begins. */
const low = { 'brimo.y': 874, 'brimo.scaleX': 1, 'brimo.scaleY': 1 }
const high = { 'brimo.y': 640, 'brimo.scaleX': 1.9, 'brimo.scaleY': 1.9 }
const onWhite = { 'handLeft.color': colors.blue, 'handRight.color': colors.blue, 'night.width': 0, 'night.height': 0 }
const onBlue = {
  'handLeft.color': colors.white,
  'handRight.color': colors.white,
  'night.width': 2300,
  'night.height': 2300,
}

const turn = 2.4
const balls = [colors.yellow, colors.pink, colors.blue]

/** One ball after the other flies over the head from hand to hand, and comes back behind the tutor. */
function juggled(): Tracks {
  const steps = 16
  return Object.assign(
    {},
    ...balls.map((_, ball) => {
      const along = (value: (angle: number) => number): Key[] =>
        Array.from({ length: steps + 1 }, (_, step) => {
          const angle = (step / steps + ball / balls.length) * 2 * Math.PI
          return [(step / steps) * turn, value(angle), 'linear']
        })
      return {
        [`ball${ball}.x`]: along((angle) => -118 * Math.cos(angle)),
        [`ball${ball}.y`]: along((angle) => 6 - (Math.sin(angle) > 0 ? 122 : 30) * Math.sin(angle)),
      }
    }),
  )
}

const show: Layer = {
  name: 'show',
  states: {
    pills: still({ ...poses.resting, ...low, ...onWhite }),
    waking: once(0.6, {
      ...travel(poses.resting, poses.idle, 0.5, 'overshoot'),
      ...onWhite,
      'face.opacity': keys`0 0, 0.14 0, 0.24 1`,
      'brimo.scaleX': keys`0 1, 0.5 1.7 out`,
      'brimo.scaleY': keys`0 1, 0.5 1.7 out`,
      'brimo.y': 874,
      'balls.opacity': 0,
    }),
    loop: loop(turn, {
      ...poses.idle,
      ...onWhite,
      ...juggled(),
      'handLeft.y': sway(turn, 22, 4, 3),
      'handRight.y': sway(turn, 4, 22, 3),
      'body.rotation': keys`0 0, ${turn / 4} 4, ${(turn * 3) / 4} -4, ${turn} 0`,
      'body.y': sway(turn, 0, -6, 3),
      'brimo.scaleX': 1.7,
      'brimo.scaleY': 1.7,
      'brimo.y': 874,
      'balls.opacity': 1,
    }),
    /** The tutor ducks and leaps, and the evening sky opens behind it. */
    'pause out': once(1.1, {
      ...poses.cheering,
      'brimo.y': keys`0 874, 0.2 900, 0.6 600 out, 0.95 640, 1.1 640`,
      'brimo.scaleX': keys`0 1.7, 0.2 1.8, 0.6 1.9 out`,
      'brimo.scaleY': keys`0 1.7, 0.2 1.45, 0.45 2.1 out, 0.7 1.9`,
      'night.width': keys`0 0, 0.2 0, 0.72 2300 in`,
      'night.height': keys`0 0, 0.2 0, 0.72 2300 in`,
      'handLeft.color': keys`0 ${colors.blue}, 0.42 ${colors.blue}, 0.5 ${colors.white}`,
      'handRight.color': keys`0 ${colors.blue}, 0.42 ${colors.blue}, 0.5 ${colors.white}`,
    }),
    celebration: loop(1.6, {
      ...poses.cheering,
      ...high,
      ...onBlue,
      'body.y': sway(1.6, 0, -16, 2),
      'body.rotation': keys`0 0, 0.4 6, 1.2 -6, 1.6 0`,
      'handLeft.y': sway(1.6, -48, -66, 4),
      'handRight.y': sway(1.6, -66, -48, 4),
    }),
  },
  transitions: [
    { from: 'start', to: 'pills' },
    { from: 'pills', to: 'waking', trigger: 'startAnimation' },
    { from: 'waking', to: 'loop', atEnd: true, blend: 0.3 },
    ...['pills', 'waking', 'loop'].map((from) => ({ from, to: 'pause out', trigger: 'finishLoading', blend: 0.2 })),
    { from: 'pause out', to: 'celebration', atEnd: true },
  ],
  reports: { loop: 'loop', 'pause out': 'pause out' },
}

/** Little pills that fly out from behind the tutor and then rain down for as long as the scene plays. */
const pieces = Array.from({ length: 26 }, (_, index) => ({
  name: `confetti${index}`,
  color: [colors.yellow, colors.pink, colors.white, '#66A6FF'][index % 4]!,
  x: 30 + index * 30,
  length: 30 + ((index * 7) % 5) * 7,
  spin: index * 137,
  // Far from the neighbours', so that the rain is even.
  height: ((index * 0.618) % 1) * 1900 - 80,
}))

const fall = 5
const fromTop = 1900 / fall

const rain: Layer = {
  name: 'confetti',
  states: {
    none: still({ 'confetti.opacity': 0 }),
    burst: once(1.1, {
      'confetti.opacity': keys`0 0, 0.35 0, 0.45 1`,
      ...eachPiece(({ x, height, spin }) => ({
        x: keys`0 402, 0.35 402, 1.1 ${x} out`,
        y: keys`0 640, 0.35 640, 1.1 ${height} out`,
        rotation: keys`0 ${spin - 300}, 1.1 ${spin} out`,
      })),
    }),
    falling: loop(fall, {
      'confetti.opacity': 1,
      ...eachPiece(({ x, height, spin }) => {
        const landing = (1820 - height) / fromTop
        return {
          x: sway(fall, x, x + 30, 2),
          y: keys`0 ${height}, ${landing} 1820 linear, ${landing + 1 / 60} -80 hold, ${fall} ${height} linear`,
          rotation: keys`0 ${spin}, ${fall} ${spin + 360} linear`,
        }
      }),
    }),
  },
  transitions: [
    { from: 'start', to: 'none' },
    { from: 'none', to: 'burst', trigger: 'finishLoading' },
    { from: 'burst', to: 'falling', atEnd: true },
  ],
}

function eachPiece(motion: (piece: (typeof pieces)[number]) => Tracks): Tracks {
  return Object.fromEntries(
    pieces.flatMap((piece) => Object.entries(motion(piece)).map(([part, track]) => [`${piece.name}.${part}`, track])),
  )
}

const confetti: Drawing[] = pieces.map(({ name, color, length }) =>
  rectangle({ name, width: 18, height: length, corner: 9, fill: color }),
)

export default {
  artboard: { name: 'Brimo_Lesson_Complete', width: 804, height: 1748 },
  drawing: [
    ellipse({ name: 'night', x: 402, y: 800, width: 0, height: 0, fill: colors.blue }),
    group('confetti', { opacity: 0 }, confetti),
    group('brimo', { x: 402, y: 874 }, [
      group(
        'balls',
        { opacity: 0 },
        balls.map((fill, ball) => ellipse({ name: `ball${ball}`, width: 30, height: 30, fill })),
      ),
      ...brimo(),
    ]),
  ],
  triggers: ['startAnimation', 'finishLoading'],
  layers: [show, rain, glances],
} satisfies Scene
