import { spawnSync } from 'node:child_process'
import { exportApp } from './export.ts'

/** Everything that must hold before a change lands, the quickest first. */
const steps: [string, () => boolean][] = [
  ['Types', () => run('tsc')],
  ['Lint and format', () => run('biome', 'check')],
  ['Unit tests', () => run('jest')],
  ['App for the browser', () => exportApp('web', { force: true })],
  ['App for Android', () => exportApp('android', { force: true })],
  ['Journeys', () => run('playwright', 'test')],
]

for (const [name, step] of steps) {
  const start = Date.now()
  console.log(`\n— ${name}`)
  if (!step()) {
    console.error(`\n${name}: failed`)
    process.exit(1)
  }
  console.log(`— ${name}: ${((Date.now() - start) / 1000).toFixed(0)} s`)
}

function run(command: string, ...words: string[]) {
  return spawnSync(command, words, { stdio: 'inherit' }).status === 0
}
