import { availableParallelism } from 'node:os'
import { exportApp } from './export.ts'
import { checkPhones } from './phones.ts'
import { run } from './run.ts'

type Check = () => Promise<boolean>

/** A worker of the phone walks needs up to 2 GB of memory. With more than four, the tests would hardly be faster. */
const workers = Math.min(4, Math.ceil(availableParallelism() / 2))

const runJest = (...options: string[]) => run('jest', [`--maxWorkers=${workers}`, ...options])
const walkOnPhones = () => runJest('--config', 'jest/phones/walks/config.cjs', '--forceExit')

/** Everything that `npm test` checks, the fastest first. The checks of one stage run at the same time. */
const stages: Record<string, Check>[] = [
  {
    Types: () => run('tsc'),
    'Lint and format': () => run('biome', ['check']),
    Imports: () => run('node', ['scripts/imports.ts']),
    'Unused code': () => run('knip'),
  },
  {
    'Unit tests': () => runJest(),
    // Screens leave timers running, which would otherwise keep the process alive.
    'Screens on phones': () => runJest('--config', 'jest/phones/config.cjs', '--forceExit'),
  },
  {
    'App for the browser': () => exportApp('web', { force: true }),
    'App for Android': () => exportApp('android', { force: true }),
    'Native projects': checkPhones,
  },
  // The last two run alone, because they talk with the tutor in real time. A turn can get lost if the machine stalls for
  // a second, so what fails is tried again.
  { 'Walks on phones': async () => (await walkOnPhones()) || walkOnPhones() },
  { Journeys: () => run('playwright', ['test', `--workers=${workers}`, '--retries=2']) },
]

const [onlyCheck] = process.argv.slice(2)
const names = stages.flatMap((stage) => Object.keys(stage))
if (onlyCheck && !names.includes(onlyCheck)) {
  console.error(`There is no check "${onlyCheck}". Choose one of these: ${names.join(', ')}`)
  process.exit(1)
}

const failedChecks: string[] = []
for (const stage of stages) {
  const checks = Object.entries(stage).filter(([name]) => !onlyCheck || name === onlyCheck)
  await Promise.all(checks.map(([name, check]) => report(name, check)))
  // The first stage takes seconds, and its faults make later checks fail too. The later stages all run.
  if (stage === stages[0] && failedChecks.length > 0) break
}
if (failedChecks.length > 0) {
  console.log('\nThese checks failed. Run one alone with its command:')
  for (const name of failedChecks) console.log(`  npm test -- "${name}"`)
  process.exit(1)
}

async function report(name: string, check: Check) {
  const start = Date.now()
  const hasPassed = await check()
  const seconds = ((Date.now() - start) / 1000).toFixed(0)
  console.log(`\n${hasPassed ? '✓' : '✗'} ${name}, ${seconds} s`)
  if (!hasPassed) failedChecks.push(name)
}
