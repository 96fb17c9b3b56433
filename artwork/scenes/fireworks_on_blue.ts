import { colors } from '../brimo.ts'
import { fireworks } from '../fireworks.ts'

/** Uses only colours that are visible on the blue accent colour. */
export default fireworks('Fireworks on blue', [
  { x: 104, y: 96, size: 78, start: 0, colors: [colors.yellow, colors.white] },
  { x: 164, y: 156, size: 46, start: 0.55, colors: ['#FF9DB8', colors.white] },
  { x: 56, y: 164, size: 40, start: 0.95, colors: [colors.white, '#CCE1FF'] },
])
