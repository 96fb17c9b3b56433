/*
 * Lights a streak's flame: a small spark waits for the `start` trigger, flares up once and then
 * burns in a loop. The flare and the loop share the tracks of `burningTracks`, to which the flare
 * adds its own growth.
 */
import { lookingAround } from '../brimo.ts'
import { burningTracks, flame } from '../flame.ts'
import { group } from '../riv/drawing.ts'
import { keys, type Layer, loop, once, type Scene, still } from '../riv/motion.ts'

/**
 * These are also the first keys of `flare`, so the spark grows without a jump. Change both
 * together.
 */
const small = { 'flame.scaleX': 0.2, 'flame.scaleY': 0.16, 'face.opacity': 0 }

/** A spark that grows into a flame, which keeps burning. */
const celebration: Layer = {
  name: 'celebration',
  states: {
    spark: still(small),
    flare: once(2, {
      ...burningTracks(),
      'flame.scaleX': keys`0 0.2, 0.25 0.34, 0.6 1.06 out, 0.9 0.95, 1.2 1`,
      'flame.scaleY': keys`0 0.16, 0.25 0.1, 0.6 1.05 out, 0.9 0.94, 1.2 1`,
      'face.opacity': keys`0 0, 0.6 0, 0.75 1`,
    }),
    burning: loop(2, burningTracks()),
  },
  transitions: [
    { from: 'start', to: 'spark' },
    { from: 'spark', to: 'flare', trigger: 'start' },
    { from: 'flare', to: 'burning', atEnd: true },
  ],
  reports: { burning: 'burning' },
}

export default {
  artboard: { name: 'Streak celebration', width: 250, height: 350 },
  drawing: [group('flame', { x: 125, y: 338 }, flame())],
  triggers: ['start'],
  layers: [celebration, lookingAround],
} satisfies Scene
