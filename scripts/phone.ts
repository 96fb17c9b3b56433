import { parseArgs } from 'node:util'
import { run } from './run.ts'
import { isScreen } from './screens.ts'

/**
 * Saves a picture of a route as a phone shows it. `npm run open` does the same for the browser. `--press` opens what
 * lies behind a button or a text field.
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
const route = (positionals[0] ?? 'new/home').replace(/^\//, '')
if (!isScreen(`/${route}`)) {
  console.error(`There is no screen at /${route}`)
  process.exit(1)
}

const platform = /^iP/.test(values.device) ? 'ios' : 'android'
const walk = [
  '--config',
  'jest/phones/walks/config.cjs',
  '--selectProjects',
  platform,
  '--testMatch',
  '**/showRoute.ts',
]
const env = {
  ...process.env,
  ROUTE_PICTURE: JSON.stringify({ ...values, route, textSize: Number(values['text-size']) }),
}
if (!(await run('jest', [...walk, '--forceExit', '--silent'], { env }))) process.exit(1)
