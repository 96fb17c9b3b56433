/*
 * Describes the scene of a character whose pose follows four flags and two triggers from the app.
 * The flags are ranked, and small helpers turn that ranking into transitions whose conditions
 * exclude each other. Several moves pass through intermediate states that play a short motion
 * first, and two states report back to the app when they begin. A second layer, imported with the
 * character, runs beside the pose layer.
 */
import { brimo, clusterWidth, lookingAround, poses } from '../brimo.ts'
import { group } from '../riv/drawing.ts'
import {
  type Key,
  keys,
  type Layer,
  loop,
  once,
  type Scene,
  still,
  sway,
  type Transition,
  travel,
} from '../riv/motion.ts'

const artboardSize = 504
const pillsWidth = 335
/**
 * Sizes the character so that its pill cluster is 335 units wide on the artboard of 504.
 */
const scale = pillsWidth / clusterWidth

/** The app's flags, and the state that each one leads to. If several flags are set, the first one applies. */
const statesByFlag = [
  ['transitioning', 'parked'],
  ['pause', 'paused'],
  ['speaking', 'gathering'],
  ['listening', 'listening'],
] as const

/** Duration of the crossfade into each state, in seconds. */
const blendSeconds: Record<string, number> = { parked: 0.1, paused: 0.4, gathering: 0.2, listening: 0.35, resting: 0.3 }

/**
 * Requires all flags of higher rank to be false and the state's own flag to be true. For
 * "gathering" that means transitioning and pause false, speaking true, and a blend of 0.2 s. A
 * state without a flag, such as "resting", has rank -1 and requires all four flags to be false.
 */
function flagTransition(from: string, to: string): Transition {
  const rank = statesByFlag.findIndex(([, state]) => state === to)
  const flagsBefore = rank < 0 ? statesByFlag : statesByFlag.slice(0, rank)
  const when: Record<string, boolean> = Object.fromEntries(flagsBefore.map(([flag]) => [flag, false]))
  if (rank >= 0) when[statesByFlag[rank]![0]] = true
  return { from, to, when, blend: blendSeconds[to] }
}

/**
 * Callers leave out the state itself, states that are reached by a separate route, and "resting"
 * where the state already suits cleared flags, as "idle" does.
 */
const flagTransitions = (from: string, ...except: string[]) =>
  ['parked', 'paused', 'gathering', 'listening', 'resting']
    .filter((to) => !except.includes(to))
    .map((to) => flagTransition(from, to))

/**
 * The key frames of the idle rotation spell out 6 as their end, so they must change together with
 * this number. The sways divide it: 2 sways from 0 to -5 put keys at 0, 1.5, 3, 4.5 and 6 s and
 * end where they began, which keeps the loop seamless.
 */
const idleSeconds = 6
/**
 * Where a transition spreads flagTransition and then sets `to`, it keeps the conditions of one
 * state but enters another. Cleared flags thus lead from "parked" through "stirring" and "waking"
 * to "idle", and speaking leads from "listening" through "nodding" and "gathering" to "voice".
 * Transitions without conditions come after the flag transitions of the same state, as the
 * fallback when no flag asks for something else. "nodding" leaves out the direct way to
 * "gathering", so the nod plays to its end while `speaking` stays set.
 */
const pose: Layer = {
  name: 'pose',
  states: {
    opening: still(poses.voice),
    parked: still(poses.resting),
    /** Holds the pose for 0.2 s, so that the app can hide its static pills first. */
    stirring: once(0.2, poses.resting),
    resting: once(1.1, poses.resting),
    waking: once(0.55, {
      ...travel(poses.resting, poses.idle, 0.45, 'overshoot'),
      'body.scaleY': keys`0 1, 0.12 0.9, 0.3 1.08, 0.55 1`,
      'face.opacity': keys`0 0, 0.14 0, 0.22 1`,
    }),
    idle: loop(idleSeconds, {
      ...poses.idle,
      'body.y': sway(idleSeconds, 0, -5, 2),
      'body.rotation': keys`0 0, 1.5 -2, 4.5 2, 6 0`,
      'handLeft.y': sway(idleSeconds, 22, 14, 3),
      'handRight.y': sway(idleSeconds, 22, 14, 2),
    }),
    listening: loop(4.8, {
      ...poses.listening,
      'body.y': sway(4.8, 0, 4, 4),
      'body.rotation': keys`0 0, 1.2 4, 3.6 -4, 4.8 0`,
    }),
    /** Nods when the learner has finished speaking. */
    nodding: once(0.34, {
      ...poses.listening,
      'body.y': keys`0 0, 0.16 8, 0.34 -2`,
      'body.scaleY': keys`0 1, 0.16 0.95, 0.34 1.01`,
      'face.y': keys`0 -4, 0.16 9, 0.34 -6`,
    }),
    gathering: once(0.22, poses.voice),
    voice: still(poses.voice),
    /** `speak` leads from `voice` to this state and back, because only entering `voice` reports `speakingReady`. */
    again: still(poses.voice),
    paused: loop(4.4, {
      ...poses.paused,
      'body.scaleX': sway(4.4, 1, 0.985, 1),
      'body.scaleY': sway(4.4, 1, 1.045, 1),
      'body.rotation': keys`0 -3, 2.2 3, 4.4 -3`,
      'face.y': sway(4.4, 4, 1, 1),
    }),
    attention: attention(),
    attended: still(poses.idle),
  },
  reports: { voice: 'speakingReady', attended: 'interruptionComplete' },
  transitions: [
    { from: 'start', to: 'voice', when: { transitioning: false, pause: false, speaking: true } },
    { from: 'start', to: 'opening', when: { transitioning: false, pause: true } },
    { from: 'start', to: 'listening', when: { transitioning: false, listening: true } },
    { from: 'start', to: 'parked' },
    ...flagTransitions('opening'),
    ...flagTransitions('parked', 'parked', 'resting', 'listening'),
    { ...flagTransition('parked', 'resting'), to: 'stirring', blend: 0 },
    { ...flagTransition('parked', 'listening'), to: 'stirring', blend: 0 },
    ...flagTransitions('stirring', 'resting', 'listening'),
    { ...flagTransition('stirring', 'listening'), atEnd: true },
    { from: 'stirring', to: 'waking', atEnd: true },
    ...flagTransitions('resting', 'resting'),
    { from: 'resting', to: 'waking', atEnd: true },
    ...flagTransitions('waking', 'resting'),
    { from: 'waking', to: 'idle', atEnd: true },
    ...flagTransitions('idle', 'resting'),
    ...flagTransitions('listening', 'listening', 'gathering'),
    { ...flagTransition('listening', 'gathering'), to: 'nodding', blend: 0.1 },
    ...flagTransitions('nodding', 'gathering'),
    { from: 'nodding', to: 'gathering', atEnd: true, blend: blendSeconds.gathering },
    ...flagTransitions('gathering', 'gathering'),
    { from: 'gathering', to: 'voice', atEnd: true },
    ...flagTransitions('voice', 'gathering'),
    { from: 'voice', to: 'again', trigger: 'speak' },
    { from: 'again', to: 'voice', atEnd: true },
    ...flagTransitions('paused', 'paused', 'resting'),
    { ...flagTransition('paused', 'resting'), to: 'idle', blend: 0.4 },
    ...['stirring', 'resting', 'waking', 'idle', 'listening'].map((from) => ({
      from,
      to: 'attention',
      trigger: 'attention',
      blend: 0.15,
    })),
    // Only the flags `transitioning`, `pause` and `speaking` interrupt this animation.
    ...flagTransitions('attention', 'listening', 'resting'),
    { from: 'attention', to: 'attended', atEnd: true },
    ...flagTransitions('attended', 'resting'),
    { from: 'attended', to: 'idle' },
  ],
}
/** Jumps, waves and laughs, to attract the learner's attention. */
function attention() {
  const seconds = 2.7
  const { idle, cheering } = poses
  // Reaches the cheering value at 0.3 s, holds it until 2.2 s and is back at the idle value by 2.6
  // s. The state that follows is a still idle pose, so the change of state shows no jump.
  const cheerAndReturn = (part: string): Key[] => [
    [0, idle[part] as number],
    [0.3, cheering[part] as number, 'out'],
    [2.2, cheering[part] as number],
    [2.6, idle[part] as number],
  ]
  // Properties that are equal in both poses stay constant. The others need a numeric value in the
  // idle pose too, because their key frames start and end there.
  const changedProperties = Object.keys(cheering).filter((part) => cheering[part] !== idle[part])
  // Later entries replace earlier ones, so the hand-written tracks for the body and the right hand
  // must come last. The body dips by 8, jumps by 34, lands at 0.7 s, jumps again by 16 and lands
  // at 1.2 s, with a squash in scaleY around each landing. Meanwhile the hand waves between x 102
  // and 122 until 1.8 s.
  return once(seconds, {
    ...cheering,
    ...Object.fromEntries(changedProperties.map((part) => [part, cheerAndReturn(part)])),
    'body.y': keys`0 0, 0.14 8, 0.42 -34 out, 0.7 0 in, 0.95 -16 out, 1.2 0 in, ${seconds} 0`,
    'body.scaleY': keys`0 1, 0.14 0.88, 0.32 1.08 out, 0.7 1, 0.76 0.9 out, 0.95 1.04, 1.2 1, 1.26 0.95, 1.45 1, ${seconds} 1`,
    'body.rotation': keys`0 0, 0.45 -5, 0.95 5, 1.4 -3, 1.8 3, 2.2 0, ${seconds} 0`,
    'handRight.x': keys`0 112, 0.3 104 out, 0.55 122, 0.8 102, 1.05 122, 1.3 102, 1.55 122, 1.8 102, 2.2 104, 2.6 112`,
    'handRight.y': keys`0 22, 0.3 -58 out, 1.8 -58, 2.6 22`,
  })
}

/**
 * Each flag and trigger that a transition uses must be listed here, or building the state machine
 * throws an error. The names under `reports` are added automatically.
 */
export default {
  artboard: { name: 'Brimo_voice_RestState_01', width: artboardSize, height: artboardSize },
  drawing: [group('stage', { x: artboardSize / 2, y: artboardSize / 2, scaleX: scale, scaleY: scale }, brimo())],
  booleans: ['pause', 'listening', 'speaking', 'transitioning'],
  triggers: ['attention', 'speak'],
  layers: [pose, lookingAround],
} satisfies Scene
