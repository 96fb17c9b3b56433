import { parseArgs } from 'node:util'
import { devices, isDevice } from '../jest/phones/walks/devices.ts'
import { run } from './run.ts'
import { isScreen } from './screens.ts'

/**
 * Saves a picture of a route as a phone shows it. `npm run open` does the same for the browser. `--press` presses a
 * button or a text field first, and can be repeated.
 */
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    device: { type: 'string', default: 'iPhone15' },
    'text-size': { type: 'string', default: '1' },
    language: { type: 'string', default: 'English' },
    press: { type: 'string', multiple: true, default: [] },
  },
})
const { device, language, press, 'text-size': textSize } = values
const route = (positionals[0] ?? 'new/home').replace(/^\//, '')

if (!isScreen(`/${route}`)) {
  console.error(`There is no screen at /${route}`)
  process.exit(1)
}
if (!isDevice(device)) {
  console.error(`Choose one of these devices: ${Object.keys(devices).join(', ')}`)
  process.exit(1)
}
const { platform } = devices[device]
const config = 'jest/phones/walks/config.cjs'
const jestOptions = ['--config', config, '--selectProjects', platform, '--testMatch', '**/showRoute.ts', '--forceExit']
const picture = JSON.stringify({ route, language, press })
const env = { ...process.env, DEVICE: device, FONT_SCALE: textSize, PICTURE: picture }
if (!(await run('jest', jestOptions, { env }))) process.exit(1)
