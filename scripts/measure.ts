import { globSync } from 'node:fs'
import { basename } from 'node:path'
import { exportApp } from './export.ts'
import { startSandbox } from './sandbox.ts'

/**
 * `npm run measure` runs all measurements, `npm run measure -- firstScreen` only one. Each file in `measure/` exports
 * a function `measure`, which gets the URL of the exported app and returns a table.
 */
const chosenNames = process.argv.slice(2)
const names = globSync('scripts/measure/*.ts').map((file) => basename(file, '.ts'))

if (!(await exportApp('web'))) process.exit(1)
const sandbox = await startSandbox({ port: Number(process.env.PORT ?? 8095), data: 'measure' })
try {
  for (const name of chosenNames.length > 0 ? chosenNames : names) {
    const { measure } = await import(`./measure/${name}.ts`)
    console.log(`\n${name}`)
    console.table(await measure(sandbox.address))
  }
} finally {
  sandbox.stop()
}
