import { lookingAround } from '../brimo.ts'
import { burningLayer, flame } from '../flame.ts'
import { group } from '../riv/drawing.ts'
import type { Scene } from '../riv/motion.ts'

/** The flame behind the number of days in a streak. */
export default {
  artboard: { name: 'Streak fire', width: 251, height: 320 },
  drawing: [group('flame', { x: 125, y: 307 }, flame())],
  layers: [burningLayer, lookingAround],
} satisfies Scene
