import { exportApp } from './export.ts'
import { checkPhones } from './phones.ts'
import { run } from './run.ts'

type Check = () => Promise<boolean>

/** Everything that `npm test` checks, the fastest first. The checks of one stage run at the same time. */
const stages: Record<string, Check>[] = [
  {
    Types: () => run('tsc'),
    'Lint and format': () => run('biome', ['check']),
    Imports: () => run('node', ['scripts/imports.ts']),
    'Unused code': () => run('knip'),
  },
  {
    'Unit tests': () => run('jest'),
    'App for the browser': () => exportApp('web', { force: true }),
    'App for Android': () => exportApp('android', { force: true }),
    'Native projects': checkPhones,
    // Screens leave timers running, which would otherwise keep the process alive.
    'Screens on phones': () => run('jest', ['--config', 'jest/phones/config.cjs', '--forceExit']),
  },
  // Alone, because they talk with the tutor in real time. `--silent` hides the app's log; a walk that fails prints
  // errors.
  { 'Walks on phones': () => run('jest', ['--config', 'jest/phones/walks/config.cjs', '--forceExit', '--silent']) },
  // These run alone, because they test the app at its normal speed.
  { Journeys: () => run('playwright', ['test', '--workers=50%']) },
]

for (const stage of stages) {
  const results = await Promise.all(Object.entries(stage).map(([name, check]) => report(name, check)))
  if (results.includes(false)) process.exit(1)
}

async function report(name: string, check: Check) {
  const start = Date.now()
  const hasPassed = await check()
  const seconds = ((Date.now() - start) / 1000).toFixed(0)
  console.log(`\n${hasPassed ? '✓' : '✗'} ${name}, ${seconds} s`)
  return hasPassed
}
