import { globSync, readFileSync } from 'node:fs'
import { dirname, join, relative } from 'node:path'
import { isScreen } from './screens.ts'

/** The folders of `src/`. Each may import only from the ones before it in this list. */
const FOLDERS = [
  'platform',
  'core',
  'design',
  'voice',
  'words',
  'stage',
  'shell-canvas',
  'handoff',
  'progress',
  'conversations',
  'vocabulary',
  'settings',
  'onboarding',
  'home',
  'classic',
  'dev',
  'start',
  'routes',
]

/**
 * In these folders, other folders may import every file. Elsewhere, files deeper than `folder/subfolder/file` are
 * private.
 */
const PUBLIC_FOLDERS = ['platform', 'core', 'design']

/** Finds the routes that code opens, if they are written as strings. */
const ROUTE = /(?:(?:push|replace|navigate|dismissTo)\(|pathname: )['`](\/[^'`$]*)|'(\/(?:new\/|\()[^'$]*)'/g

const files = globSync('src/**/*.{ts,tsx}').map((file) => ({ file, text: readFileSync(file, 'utf8') }))

const unknownRoutes = files.flatMap(({ file, text }) =>
  [...text.matchAll(ROUTE)]
    .map(([, sent, named]) => sent ?? named ?? '')
    .filter((address) => !isScreen(address))
    .map((address) => `${file}: there is no screen at ${address}`),
)

/** The routes inside `/new` that `NewLayout` doesn't list. They would open without an account. */
const layout = readFileSync('src/home/NewLayout.tsx', 'utf8')
const unlistedRoutes = globSync('src/routes/new/**/*.tsx')
  .map((file) => /new\/((?:\(.+?\)\/)?[^/.]+)/.exec(file)?.[1] ?? '')
  .filter((name) => !name.endsWith('_layout') && !layout.includes(`name="${name}"`))
  .map((name) => `src/home/NewLayout.tsx: add a Stack.Screen for ${name}`)

const forbiddenImports = files.flatMap(({ file, text }) => {
  const [, folder = ''] = file.split('/')
  const imports = text.matchAll(/(?:from|import|mock)[ (]'([.@]\.?\/[^']+)'/g)
  return [...imports].flatMap(([, name = '']) => {
    const target = name.startsWith('@/') ? name.slice(2) : relative('src', join(dirname(file), name))
    const [other = '', ...inside] = target.split('/')
    if (other === folder || other.startsWith('.')) return []
    if (!FOLDERS.includes(other)) return [`${file}: the folder ${other} is missing in FOLDERS`]
    if (FOLDERS.indexOf(other) > FOLDERS.indexOf(folder)) return [`${file}: ${folder}/ may not import ${target}`]
    if (!PUBLIC_FOLDERS.includes(other) && folder !== 'dev' && inside.length > 2)
      return [`${file}: ${target} is private to ${other}`]
    return []
  })
})

const problems = [...unknownRoutes, ...unlistedRoutes, ...forbiddenImports]
if (problems.length) {
  console.error(problems.join('\n'))
  process.exit(1)
}
