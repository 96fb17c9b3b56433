import { arc, box, type Curve, type Drawing, ellipse, group, path, rectangle } from './riv/drawing.ts'
import { type Key, keys, type Layer, loop, type Tracks } from './riv/motion.ts'

export const colors = { blue: '#006AFF', yellow: '#F9DE48', pink: '#F25682', ink: '#0C1E55', white: '#FFFFFF' }

/** Width of the four pills together, in the units of the tutor's drawing. */
export const clusterWidth = 292

/**
 * Draws Brimo, the tutor: the two inner voice pills form the head, the two outer ones are the hands.
 * (0, 0) is the middle of the four pills.
 */
export function brimo(): Drawing[] {
  return [
    group('body', {}, [
      path({ name: 'band', points: headband, stroke: { color: colors.blue, width: 10, from: 0, to: 1 } }),
      group('head', {}, [
        path({ name: 'left', points: capsule(64, 96), closed: true, fill: colors.yellow }),
        path({ name: 'right', points: capsule(64, 96), closed: true, fill: colors.pink }),
        group('face', {}, [
          group('gaze', {}, [eye('eyeLeft'), eye('eyeRight')]),
          closedEye('lidLeft'),
          closedEye('lidRight'),
          path({ name: 'smile', y: 18, points: arc(26, 10), stroke: { color: colors.ink, width: 6 } }),
          group('laugh', { y: 15 }, [
            path({ name: 'mouth', points: openMouth, closed: true, fill: colors.ink }),
            ellipse({ name: 'tongue', y: 15, width: 17, height: 9, fill: colors.pink }),
          ]),
        ]),
      ]),
      rectangle({ name: 'handLeft', width: 64, height: 64, corner: 32, fill: colors.blue }),
      rectangle({ name: 'handRight', width: 64, height: 64, corner: 32, fill: colors.blue }),
    ]),
  ]
}

const headband = [
  { at: [-80, 0], before: [0, 0], after: [0, -46] },
  { at: [0, -80], before: [-44, 0], after: [44, 0] },
  { at: [80, 0], before: [0, -46], after: [0, 0] },
] as const

const openMouth = [
  { at: [-18, 0], before: [0, 4], after: [0, 0] },
  { at: [18, 0], before: [0, 0], after: [0, 11] },
  { at: [0, 21], before: [11, 0], after: [-11, 0] },
] as const

const eye = (name: string) => group(name, {}, eyeball(name))

function eyeball(name: string): Drawing[] {
  return [
    group(`${name}Blink`, {}, [
      ellipse({ width: 18, height: 27, fill: colors.ink }),
      ellipse({ x: 3, y: -6, width: 7, height: 8, fill: colors.white }),
    ]),
  ]
}

function closedEye(name: string) {
  return path({ name, points: arc(20, 8), stroke: { color: colors.ink, width: 6 } })
}

const capsule = (width: number, height: number) => {
  const end = { along: width / 2, down: width / 2 }
  return box(width, height, end, end)
}

/** Returns the position and outline of one half of the head. */
function halfTracks(name: string, x: number, y: number, outline: Curve[]): Tracks {
  const tracks: Tracks = { [`${name}.x`]: x, [`${name}.y`]: y }
  outline.forEach(({ at, before, after }, index) => {
    tracks[`${name}.${index}.vertexX`] = at[0]
    tracks[`${name}.${index}.vertexY`] = at[1]
    tracks[`${name}.${index}.inDistance`] = Math.hypot(...before)
    tracks[`${name}.${index}.outDistance`] = Math.hypot(...after)
  })
  return tracks
}

function handTracks(name: string, x: number, y: number, width: number, height: number): Tracks {
  return {
    [`${name}.x`]: x,
    [`${name}.y`]: y,
    [`${name}.width`]: width,
    [`${name}.height`]: height,
  }
}

/** Defaults for everything that a pose can change, so that a pose never keeps values of the previous one. */
const neutral: Tracks = {
  'body.x': 0,
  'body.y': 0,
  'body.rotation': 0,
  'body.scaleX': 1,
  'body.scaleY': 1,
  'face.x': 0,
  'face.y': -4,
  'face.scaleX': 1,
  'face.scaleY': 1,
  'face.opacity': 1,
  'eyeLeft.x': -27,
  'eyeRight.x': 27,
  'eyeLeft.scaleY': 1,
  'eyeRight.scaleY': 1,
  'eyeLeft.opacity': 1,
  'eyeRight.opacity': 1,
  'lidLeft.x': -27,
  'lidRight.x': 27,
  'lidLeft.opacity': 0,
  'lidRight.opacity': 0,
  'smile.opacity': 1,
  'smile.scaleX': 1,
  'smile.scaleY': 1,
  'laugh.opacity': 0,
  'laugh.scaleY': 0.4,
  'band.opacity': 0,
  'band.trimStart': 0.5,
  'band.trimEnd': 0.5,
}

function pillsPose(first: number, second: number, third: number, fourth: number): Tracks {
  return {
    ...neutral,
    ...handTracks('handLeft', -114, 0, 64, first),
    ...halfTracks('left', -38, 0, capsule(64, second)),
    ...halfTracks('right', 38, 0, capsule(64, third)),
    ...handTracks('handRight', 114, 0, 64, fourth),
    'face.opacity': 0,
    'face.scaleX': 0.5,
    'face.scaleY': 0,
  }
}

/** Closes the two halves of the head. They overlap slightly, so that no gap is visible. */
function headTracks(width: number, height: number, y = 0): Tracks {
  const round = { along: width / 2, down: height / 2, fullness: 0.64 }
  const seam = { along: 0, down: 0 }
  return {
    ...halfTracks('left', 0.25 - width / 4, y, box(width / 2 + 0.5, height, round, seam)),
    ...halfTracks('right', width / 4, y, box(width / 2, height, seam, round)),
  }
}

const headPose: Tracks = { ...neutral, ...headTracks(148, 132) }

type Pose = 'voice' | 'resting' | 'idle' | 'listening' | 'paused' | 'cheering'

/** The tutor's poses, between which all scenes move. */
export const poses: Record<Pose, Tracks> = {
  /** Has the heights of `CORE_MATCH_PILL_HEIGHTS`, at which the app replaces its live pills by this animation. */
  voice: pillsPose(64, 96, 96, 64),
  /** Has the heights of `BRIMO_DEFAULT_PILL_HEIGHTS`, which the app's static pills use. */
  resting: pillsPose(96, 124, 124, 64),
  idle: {
    ...headPose,
    ...handTracks('handLeft', -112, 22, 52, 52),
    ...handTracks('handRight', 112, 22, 52, 52),
  },
  /** The hands become headphones. */
  listening: {
    ...headPose,
    ...handTracks('handLeft', -80, 2, 34, 66),
    ...handTracks('handRight', 80, 2, 34, 66),
    'band.opacity': 1,
    'band.trimStart': 0,
    'band.trimEnd': 1,
  },
  /** Closed eyes and folded hands. */
  paused: {
    ...neutral,
    ...headTracks(150, 124, 6),
    ...handTracks('handLeft', -34, 68, 52, 36),
    ...handTracks('handRight', 34, 68, 52, 36),
    'face.y': 4,
    'eyeLeft.scaleY': 0.1,
    'eyeRight.scaleY': 0.1,
    'eyeLeft.opacity': 0,
    'eyeRight.opacity': 0,
    'lidLeft.opacity': 1,
    'lidRight.opacity': 1,
    'smile.scaleX': 0.6,
    'smile.scaleY': 0.5,
  },
  cheering: {
    ...headPose,
    ...handTracks('handLeft', -104, -48, 52, 52),
    ...handTracks('handRight', 104, -48, 52, 52),
    'face.y': -8,
    'laugh.opacity': 1,
    'laugh.scaleY': 1,
    'smile.opacity': 0,
  },
}

const blinking: Tracks = {
  'eyeLeftBlink.scaleY': blinkKeys(1.4, 4.1, 4.4),
  'eyeRightBlink.scaleY': blinkKeys(1.4, 4.1, 4.4),
}

/** Makes the eyes blink, in scenes that set the direction of the eyes themselves. */
export const blinkingEyes: Layer = {
  name: 'eyes',
  states: { awake: loop(7, blinking) },
  transitions: [{ from: 'start', to: 'awake' }],
}

/** Makes the eyes blink and look around, independently of the pose. */
export const lookingAround: Layer = {
  name: 'eyes',
  states: {
    awake: loop(7, {
      ...blinking,
      'gaze.x': keys`0 0, 2.2 0, 2.4 5 out, 3.4 5, 3.6 -4 out, 4.1 -4, 4.3 0 out, 7 0`,
      'gaze.y': keys`0 0, 2.2 0, 2.4 -3 out, 3.4 -3, 3.6 0 out, 7 0`,
    }),
  },
  transitions: [{ from: 'start', to: 'awake' }],
}

function blinkKeys(...moments: number[]): Key[] {
  return [[0, 1], ...moments.flatMap((at): Key[] => keys`${at} 1, ${at + 0.07} 0.08 in, ${at + 0.18} 1 out`), [7, 1]]
}

/** A small version of Brimo's face, for objects such as the flame and the bell. */
export function smallFace(): Drawing[] {
  return [
    group('gaze', {}, [
      group('eyeLeft', { x: -13, scaleX: 0.6, scaleY: 0.6 }, eyeball('eyeLeft')),
      group('eyeRight', { x: 13, scaleX: 0.6, scaleY: 0.6 }, eyeball('eyeRight')),
    ]),
    path({ y: 13, points: arc(14, 6), stroke: { color: colors.ink, width: 4 } }),
  ]
}
