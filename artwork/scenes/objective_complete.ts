/*
 * Describes a celebration scene in which a character wakes up, juggles while it waits, and then
 * jumps in front of a growing blue circle as confetti bursts out. The main layer and the confetti
 * layer both react to the trigger `finishLoading`, and their motions for it take 1.1 s each, so
 * they stay in step without referring to each other. Consecutive states share their end and start
 * values, which are partly kept in constants, so a change to one state usually needs the same
 * change in its neighbour.
 */
import { blinkingEyes, brimo, colors, poses } from '../brimo.ts'
import { type Drawing, ellipse, group, rectangle } from '../riv/drawing.ts'
import { type Key, keys, type Layer, loop, once, type Scene, still, sway, type Tracks, travel } from '../riv/motion.ts'

/** The scene covers the screen. It starts with the pills in the middle, where a conversation shows them. */
const inMiddle = { 'brimo.y': 874, 'brimo.scaleX': 1, 'brimo.scaleY': 1 }
/**
 * Must equal the last key frames of "pause out", so that the celebration continues where the jump
 * ends.
 */
const afterJump = { 'brimo.y': 640, 'brimo.scaleX': 1.9, 'brimo.scaleY': 1.9 }
const lookingAhead = { 'gaze.x': 0, 'gaze.y': 0 }
const onWhite = {
  ...lookingAhead,
  'handLeft.color': colors.blue,
  'handRight.color': colors.blue,
  'night.y': 874,
  'night.width': 0,
  'night.height': 0,
}
/**
 * Sets the same properties as `onWhite`. From its centre at 402, 640 the circle must reach the
 * farthest corner of the artboard, about 1179 units away, and its radius of 1350 does.
 */
const onBlue = {
  ...lookingAhead,
  'handLeft.color': colors.white,
  'handRight.color': colors.white,
  'night.y': 640,
  'night.width': 2700,
  'night.height': 2700,
}

/**
 * With three balls a catch comes every 0.8 s. The hand and gaze keys below spell out times based
 * on that rhythm, so they must change together with this number or the ball count.
 */
const juggleSeconds = 2.4
const ballCount = 3
const ballColor = '#2BC4A0'

/** Moves each ball in an arc from the left hand to the right hand, then back while invisible. */
function ballTracks(): Tracks {
  const steps = 24
  return Object.assign(
    {},
    ...Array.from({ length: ballCount }, (_, ball) => {
      // Samples a function of the angle at 25 evenly spaced times, 0.1 s apart, with straight
      // lines between them.
      const keysByAngle = (value: (angle: number) => number): Key[] =>
        Array.from({ length: steps + 1 }, (_, step) => {
          // The balls are a third of a turn apart, so ball 1 starts at 120 degrees. The remainder
          // wraps the angle, which brings the last key back to the first one and closes the loop.
          const angle = ((step / steps + ball / ballCount) % 1) * 2 * Math.PI
          return [(step / steps) * juggleSeconds, value(angle), 'linear']
        })
      // Angle 0 is the left hand at x -114, a quarter turn is the top at y -118, and half a turn
      // is the right hand at x 114. In the second half the sine is negative, so y stays at 10
      // while the hidden ball returns. The extra 0.01 keeps the key at half a turn visible despite
      // rounding.
      return {
        [`ball${ball}.x`]: keysByAngle((angle) => -114 * Math.cos(angle)),
        [`ball${ball}.y`]: keysByAngle((angle) => 10 - Math.max(0, Math.sin(angle)) * 128),
        [`ball${ball}.opacity`]: keysByAngle((angle) => (angle <= Math.PI + 0.01 ? 1 : 0)),
      }
    }),
  )
}

/** The hands move with each catch, and the eyes follow the highest ball. */
const juggling: Tracks = {
  ...ballTracks(),
  'handLeft.y': keys`0 8, 0.14 20, 0.66 30, 0.8 8, 0.94 20, 1.46 30, 1.6 8, 1.74 20, 2.26 30, ${juggleSeconds} 8`,
  'handRight.y': keys`0 18, 0.36 14, 0.5 32, 0.8 18, 1.16 14, 1.3 32, 1.6 18, 1.96 14, 2.1 32, ${juggleSeconds} 18`,
  'gaze.x': keys`0 -2, 0.2 -7, 0.95 7, 1 -7, 1.75 7, 1.8 -7, 2.3 3, ${juggleSeconds} -2`,
  'gaze.y': keys`0 -5, 0.6 -9, 1 -5, 1.4 -9, 1.8 -5, 2.2 -9, ${juggleSeconds} -5`,
  'face.y': -8,
}

/**
 * Within a state, later spreads and entries override earlier ones, so the pose comes first and
 * specific tracks follow. "waking" ends at the scale of 1.7 that "loop" holds and "pause out"
 * starts from. In "pause out" the circle has the same y keys as the character, which keeps it
 * centred behind the jump.
 */
const show: Layer = {
  name: 'show',
  states: {
    pills: still({ ...poses.resting, ...inMiddle, ...onWhite }),
    waking: once(0.6, {
      ...travel(poses.resting, poses.idle, 0.5, 'overshoot'),
      ...onWhite,
      'face.opacity': keys`0 0, 0.14 0, 0.24 1`,
      'brimo.scaleX': keys`0 1, 0.5 1.7 out`,
      'brimo.scaleY': keys`0 1, 0.5 1.7 out`,
      'brimo.y': 874,
      'balls.opacity': 0,
    }),
    loop: loop(juggleSeconds, {
      ...poses.idle,
      ...onWhite,
      ...juggling,
      'body.rotation': keys`0 0, ${juggleSeconds / 4} 2, ${(juggleSeconds * 3) / 4} -2, ${juggleSeconds} 0`,
      'body.y': sway(juggleSeconds, 0, -5, 3),
      'brimo.scaleX': 1.7,
      'brimo.scaleY': 1.7,
      'brimo.y': 874,
      'balls.opacity': 1,
    }),
    /** The tutor jumps, while a blue circle grows from behind it until it fills the screen. */
    'pause out': once(1.1, {
      ...poses.cheering,
      'brimo.y': keys`0 874, 0.2 900, 0.6 600 out, 0.95 640, 1.1 640`,
      'brimo.scaleX': keys`0 1.7, 0.2 1.8, 0.6 1.9 out`,
      'brimo.scaleY': keys`0 1.7, 0.2 1.45, 0.45 2.1 out, 0.7 1.9`,
      ...lookingAhead,
      'night.y': keys`0 874, 0.2 900, 0.6 600 out, 0.95 640, 1.1 640`,
      'night.width': keys`0 0, 0.34 0, 0.8 2700 in`,
      'night.height': keys`0 0, 0.34 0, 0.8 2700 in`,
      'handLeft.color': keys`0 ${colors.blue}, 0.56 ${colors.blue}, 0.6 ${colors.white}`,
      'handRight.color': keys`0 ${colors.blue}, 0.56 ${colors.blue}, 0.6 ${colors.white}`,
    }),
    celebration: loop(1.6, {
      ...poses.cheering,
      ...afterJump,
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

/** Confetti that first flies out from behind the tutor, then keeps falling. */
const pieces = Array.from({ length: 26 }, (_, index) => ({
  name: `confetti${index}`,
  color: [colors.yellow, colors.pink, colors.white, '#66A6FF'][index % 4]!,
  x: 30 + index * 30,
  length: 30 + ((index * 7) % 5) * 7,
  spin: index * 137,
  // Steps of the golden ratio spread the pieces evenly.
  height: ((index * 0.618) % 1) * 1900 - 80,
}))

const fallSeconds = 5
/**
 * The pieces fall from y -80 to 1820, a distance of 1900, so a full fall at 380 units per second
 * takes exactly one loop.
 */
const fallSpeed = 1900 / fallSeconds

/**
 * The burst starts all pieces at the character's position after its jump and ends at the place and
 * angle where "falling" picks each one up.
 */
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
    falling: loop(fallSeconds, {
      'confetti.opacity': 1,
      ...eachPiece(({ x, height, spin }) => {
        // A piece at height 680 lands after 1140 / 380 = 3 s. The `hold` key then moves it to the
        // top without showing the way back, and it falls the remaining 760 units in about 2 s, to
        // end where it started.
        const landingTime = (1820 - height) / fallSpeed
        return {
          x: sway(fallSeconds, x, x + 30, 2),
          y: keys`0 ${height}, ${landingTime} 1820 linear, ${landingTime + 1 / 60} -80 hold, ${fallSeconds} ${height} linear`,
          rotation: keys`0 ${spin}, ${fallSeconds} ${spin + 360} linear`,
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

/**
 * Puts the piece's name in front of each property, as in "confetti3.x". It runs while `rain` is
 * being built, so `pieces` must be defined above that layer.
 */
function eachPiece(motion: (piece: (typeof pieces)[number]) => Tracks): Tracks {
  return Object.fromEntries(
    pieces.flatMap((piece) => Object.entries(motion(piece)).map(([part, track]) => [`${piece.name}.${part}`, track])),
  )
}

const confetti: Drawing[] = pieces.map(({ name, color, length }) =>
  rectangle({ name, width: 18, height: length, corner: 9, fill: color }),
)

/**
 * The balls sit inside the "brimo" group, so they move and scale with the character. The circle
 * and the confetti start invisible, with a size of 0 and an opacity of 0, until their tracks
 * reveal them.
 */
export default {
  artboard: { name: 'Brimo_Lesson_Complete', width: 804, height: 1748 },
  drawing: [
    ellipse({ name: 'night', x: 402, y: 800, width: 0, height: 0, fill: colors.blue }),
    group('confetti', { opacity: 0 }, confetti),
    group('brimo', { x: 402, y: 874 }, [
      group(
        'balls',
        { opacity: 0 },
        Array.from({ length: ballCount }, (_, ball) =>
          ellipse({ name: `ball${ball}`, width: 32, height: 32, fill: ballColor }),
        ),
      ),
      ...brimo(),
    ]),
  ],
  triggers: ['startAnimation', 'finishLoading'],
  layers: [show, rain, blinkingEyes],
} satisfies Scene
