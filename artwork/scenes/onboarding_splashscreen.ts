/*
 * Tells the opening story on a single artboard: the tutor rises into view and waves, a white
 * circle covers the blue, two speech bubbles appear, and everything shrinks into a resting pose.
 * The `story` layer runs through its states by itself once `startAnimation` has fired. The
 * `typing` layer moves the dots in the bubbles all the time, which shows only while `story` gives
 * the bubbles a size.
 */
import { brimo, colors, lookingAround, poses } from '../brimo.ts'
import { ellipse, group, path, rectangle } from '../riv/drawing.ts'
import { keys, type Layer, loop, once, type Scene, still, travel } from '../riv/motion.ts'

/** The scene covers the screen. It starts with a blue background. */
const onBlue = { 'handLeft.color': colors.white, 'handRight.color': colors.white, 'light.width': 0, 'light.height': 0 }
/**
 * The circle's centre is at 402, 800, so the farthest corners of the screen are about 1,030 units
 * away. A width of 2200 gives a radius of 1,100, which just covers them.
 */
const onWhite = {
  'handLeft.color': colors.blue,
  'handRight.color': colors.blue,
  'light.width': 2200,
  'light.height': 2200,
}
/**
 * The tutor's y is the same as that of the `light` ellipse, so the circle grows from right behind
 * it.
 */
const large = { 'brimo.scaleX': 2.3, 'brimo.scaleY': 2.3, 'brimo.y': 800 }
const small = { 'brimo.scaleX': 1, 'brimo.scaleY': 1, 'brimo.y': 874 }
/**
 * `buddy` is the one state that leaves this out, because it animates these four values itself,
 * from 0 and back to 0.
 */
const withoutBubbles = {
  'bubbleLeft.scaleX': 0,
  'bubbleLeft.scaleY': 0,
  'bubbleRight.scaleX': 0,
  'bubbleRight.scaleY': 0,
}
/**
 * The hand's x of 116 is also the first and last key of the wave in `hello`, so the hand neither
 * jumps when the wave starts nor when `light` takes over.
 */
const waving = {
  ...poses.idle,
  'handRight.x': 116,
  'handRight.y': -62,
  'laugh.opacity': 1,
  'laugh.scaleY': 1,
  'smile.opacity': 0,
}

/**
 * Each state starts with the values that the one before ended with, such as the rotation of -5
 * between `hello` and `light`. Change such a pair together, or the picture jumps. Within a state,
 * later entries replace earlier ones: `opening` puts the tutor at 2050, below the edge at 1748,
 * although `large` says 800. In `light`, the hands turn blue while the circle grows, as white ones
 * would disappear on it. From the trigger to `rest`, the story takes 6.3 s.
 */
const story: Layer = {
  name: 'tale',
  states: {
    opening: still({ ...waving, ...onBlue, ...large, ...withoutBubbles, 'brimo.y': 2050 }),
    hello: once(1.7, {
      ...waving,
      ...onBlue,
      ...large,
      ...withoutBubbles,
      'brimo.y': keys`0 2050, 0.55 740 out, 0.85 800`,
      'body.scaleY': keys`0 1.15, 0.4 1.1, 0.62 0.93, 0.85 1`,
      'body.rotation': keys`0 0, 0.6 0, 0.9 -5, 1.7 -5`,
      'handRight.x': keys`0 116, 0.6 116, 0.8 136, 1 106, 1.2 136, 1.4 106, 1.7 116`,
    }),
    /** A white circle grows from behind the tutor until it fills the screen. */
    light: once(1.4, {
      ...travel(waving, poses.idle, 0.4, 'smooth', 0.5),
      ...large,
      ...withoutBubbles,
      'light.width': keys`0 0, 0.62 2200 in`,
      'light.height': keys`0 0, 0.62 2200 in`,
      'handLeft.color': keys`0 ${colors.white}, 0.36 ${colors.white}, 0.42 ${colors.blue}`,
      'handRight.color': keys`0 ${colors.white}, 0.36 ${colors.white}, 0.42 ${colors.blue}`,
      'body.rotation': keys`0 -5, 0.5 0`,
      'body.scaleY': keys`0 1, 0.14 0.9, 0.34 1.08, 0.6 1`,
    }),
    proud: once(0.8, {
      ...poses.idle,
      ...onWhite,
      ...large,
      ...withoutBubbles,
      'body.y': keys`0 0, 0.12 6, 0.36 -26 out, 0.6 0 in, 0.8 0`,
      'body.scaleY': keys`0 1, 0.12 0.9, 0.3 1.06 out, 0.6 1, 0.68 0.92, 0.8 1`,
    }),
    buddy: once(1.9, {
      ...travel(poses.idle, poses.listening, 0.4, 'overshoot'),
      ...onWhite,
      ...large,
      'body.rotation': keys`0 0, 0.4 0, 0.8 5, 1.3 -5, 1.9 0`,
      'bubbleLeft.scaleX': keys`0 0, 0.35 0, 0.65 1 overshoot, 1.7 1, 1.9 0 in`,
      'bubbleLeft.scaleY': keys`0 0, 0.35 0, 0.65 1 overshoot, 1.7 1, 1.9 0 in`,
      'bubbleRight.scaleX': keys`0 0, 0.7 0, 1 1 overshoot, 1.7 1, 1.9 0 in`,
      'bubbleRight.scaleY': keys`0 0, 0.7 0, 1 1 overshoot, 1.7 1, 1.9 0 in`,
    }),
    /** Turns into the four pills, which the next screen shows in the same place. */
    home: once(0.5, {
      ...travel(poses.listening, poses.resting, 0.4),
      ...onWhite,
      ...withoutBubbles,
      'face.opacity': keys`0 1, 0.16 0`,
      'brimo.scaleX': keys`0 2.3, 0.42 1`,
      'brimo.scaleY': keys`0 2.3, 0.42 1`,
      'brimo.y': keys`0 800, 0.42 874`,
    }),
    rest: still({ ...poses.resting, ...onWhite, ...small, ...withoutBubbles }),
  },
  transitions: [
    { from: 'start', to: 'opening' },
    { from: 'opening', to: 'hello', trigger: 'startAnimation' },
    { from: 'hello', to: 'light', atEnd: true },
    { from: 'light', to: 'proud', atEnd: true },
    { from: 'proud', to: 'buddy', atEnd: true },
    { from: 'buddy', to: 'home', atEnd: true },
    { from: 'home', to: 'rest', atEnd: true },
  ],
  reports: { light: 'textChange', proud: 'textChange', buddy: 'textChange', home: 'textChange' },
}

/**
 * Starts with a scale of 0, so the bubble is invisible until `buddy` enlarges it. A `tail` of 1
 * points right, for the bubble on the left, and -1 points left.
 */
function bubble(name: string, x: number, y: number, color: string, tail: 1 | -1) {
  // The names, such as `bubbleLeftDot-1`, must match the ones that the `typing` layer puts
  // together.
  const dot = (place: number) =>
    ellipse({ name: `${name}Dot${place}`, x: place * 44, y: 0, width: 26, height: 26, fill: colors.white })
  return group(name, { x, y, scaleX: 0, scaleY: 0 }, [
    path({
      points: [
        [tail * 20, 40],
        [tail * 84, 30],
        [tail * 76, 96],
      ],
      closed: true,
      fill: color,
      stroke: { color, width: 14 },
    }),
    rectangle({ width: 220, height: 128, corner: 64, fill: color }),
    ...[-1, 0, 1].map(dot),
  ])
}

/**
 * Builds six tracks, one for each dot of both bubbles. They change only the y of the dots, which
 * `story` does not touch.
 */
const typing: Layer = {
  name: 'bubbles',
  states: {
    talking: loop(
      0.9,
      Object.fromEntries(
        ['bubbleLeft', 'bubbleRight'].flatMap((name) =>
          [-1, 0, 1].map((place) => {
            // The dots at -1, 0 and 1 start at 0, 0.15 and 0.3 s, so a wave runs from left to
            // right. The last one is back at 0.6 s, and all rest until 0.9 s.
            const start = 0.15 * (place + 1)
            return [`${name}Dot${place}.y`, keys`0 0, ${start} 0, ${start + 0.15} -12, ${start + 0.3} 0, 0.9 0`]
          }),
        ),
      ),
    ),
  },
  transitions: [{ from: 'start', to: 'talking' }],
}
export default {
  // The app uses this name with its trailing space.
  artboard: { name: 'dataBrimo_SplashScreen_onboarding ', width: 804, height: 1748 },
  drawing: [
    rectangle({ x: 402, y: 874, width: 1900, height: 1900, fill: colors.blue }),
    ellipse({ name: 'light', x: 402, y: 800, width: 1, height: 1, fill: colors.white }),
    bubble('bubbleLeft', 200, 440, colors.yellow, 1),
    bubble('bubbleRight', 600, 350, colors.pink, -1),
    group('brimo', { x: 402, y: 874 }, brimo()),
  ],
  triggers: ['startAnimation'],
  layers: [story, lookingAround, typing],
} satisfies Scene
