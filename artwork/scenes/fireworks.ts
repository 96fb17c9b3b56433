import { colors } from '../brimo.ts'
import { fireworks } from '../fireworks.ts'

/** For dark backgrounds. */
export default fireworks('Fireworks', [
  { x: 104, y: 96, size: 78, start: 0, colors: [colors.yellow, colors.pink] },
  { x: 164, y: 156, size: 46, start: 0.55, colors: [colors.blue, '#CCE1FF'] },
  { x: 56, y: 164, size: 40, start: 0.95, colors: [colors.pink, '#FAF9F7'] },
])
