/*
 * Shows the tutor crouching, leaping and landing lower on the screen in the pose for a
 * conversation. The layer waits in `home` until `startAnimation` fires, plays `jump` once and then
 * stays in `conversation`, whose report is `atRest`. Tracks find their parts by group name, so
 * `jump.y` moves the whole tutor while the `body` and hand tracks bend it.
 */
import { brimo, poses } from '../brimo.ts'
import { group } from '../riv/drawing.ts'
import { keys, type Layer, once, type Scene, still, travel } from '../riv/motion.ts'

/** The app scales this scene from 804 to 440 units, so enlarge the tutor by the same factor. */
const scale = 804 / 440
/** Vertical positions of the tutor on the home and in a conversation, relative to the middle of the scene. */
const homeY = 65
/**
 * Both heights are measured inside the enlarged group: the way from 65 to 225 is 160 units here,
 * but about 292 on the artboard.
 */
const conversationY = 225

const seconds = 1.5
/**
 * The squash on landing is timed from this moment: the body is flattest at 1.1 s and stretches
 * again at 1.28 s. Keep it between 0.7 and 1.24, or the scale keys get out of order.
 */
const landingTime = 1.02

const jump: Layer = {
  name: 'jump',
  states: {
    home: still({ ...poses.idle, 'jump.y': homeY }),
    jump: once(seconds, {
      ...travel(poses.idle, poses.voice, 0.3, 'smooth', 0.66),
      'jump.y': keys`0 ${homeY}, 0.2 ${homeY + 12}, 0.58 ${homeY - 76} out, ${landingTime} ${conversationY} in, ${seconds} ${conversationY}`,
      'body.scaleX': keys`0 1, 0.2 1.1, 0.36 0.94 out, 0.7 1, ${landingTime} 1, ${landingTime + 0.08} 1.07 out, ${landingTime + 0.26} 0.98, ${seconds} 1`,
      'body.scaleY': keys`0 1, 0.2 0.84, 0.36 1.12 out, 0.7 1, ${landingTime} 1.06, ${landingTime + 0.08} 0.8 out, ${landingTime + 0.26} 1.07, ${seconds} 1`,
      'body.rotation': keys`0 0, 0.2 0, 0.6 8, 0.9 0, ${seconds} 0`,
      'handLeft.y': keys`0 22, 0.2 34, 0.42 -52 out, 0.66 -44, 0.96 0`,
      'handRight.y': keys`0 22, 0.2 34, 0.42 -52 out, 0.66 -44, 0.96 0`,
      'laugh.opacity': keys`0 0, 0.2 0, 0.28 1, 0.9 1`,
      'laugh.scaleY': keys`0 0.4, 0.2 0.4, 0.36 1 out, 0.9 1`,
      'smile.opacity': keys`0 1, 0.2 1, 0.26 0, 0.9 0`,
      'face.opacity': keys`0 1, 0.7 1, 0.82 0`,
    }),
    conversation: still({ ...poses.voice, 'jump.y': conversationY }),
  },
  transitions: [
    { from: 'start', to: 'home' },
    { from: 'home', to: 'jump', trigger: 'startAnimation' },
    { from: 'jump', to: 'conversation', atEnd: true },
  ],
  reports: { conversation: 'atRest' },
}

export default {
  artboard: { name: 'Brimo_Home_ToLesson', width: 804, height: 1748 },
  drawing: [group('scene', { x: 402, y: 874, scaleX: scale, scaleY: scale }, [group('jump', { y: homeY }, brimo())])],
  triggers: ['startAnimation'],
  layers: [jump],
} satisfies Scene
