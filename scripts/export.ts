import { createHash } from 'node:crypto'
import { appendFileSync, existsSync, globSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { basename } from 'node:path'
import { run } from './run.ts'

const FOLDERS = { web: 'dist/web', android: 'dist/android' }
const SOURCES = ['src/**/*', 'assets/**/*', 'public/**/*', '*.ts', '*.json', '*.cjs', 'bundler/*']

/** Exports the app into `dist/` if its sources have changed since the last export. Returns whether it succeeded. */
export async function exportApp(platform: keyof typeof FOLDERS, { force = false } = {}) {
  const folder = FOLDERS[platform]
  if (!force && isUpToDate(`${folder}/metadata.json`)) return true
  console.log(`Building the app for ${platform} …`)
  const workers = process.env.METRO_WORKERS ?? '4'
  const isBuilt = await run(
    'expo',
    ['export', '--platform', platform, '--output-dir', folder, '--max-workers', workers],
    {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
    },
  )
  if (isBuilt && platform === 'web') {
    joinScripts(folder)
    preloadRive(folder)
  }
  return isBuilt
}

/** The screens that a start of the app can open. */
const FIRST_SCREENS = /\/(HomeScreen|OnboardingHandoffOverlay|OnboardingIntroScreen|OnboardingScreen|ClassicFrame)-/

/**
 * Joins small scripts and shortens the names of all scripts. Expo puts the code that several screens share into about
 * 200 scripts. Those that the same first screens need become one, which is a fifth smaller when compressed. The entry
 * script contains about 1,500 names, so short ones save another 18 kB.
 */
function joinScripts(folder: string) {
  const scripts = globSync(`${folder}/_expo/static/js/web/*.js`)
  const page = readFileSync(`${folder}/index.html`, 'utf8')
  const entryScripts = scripts.filter((file) => page.includes(basename(file)))
  // Each `import()` contains the list of the scripts that it loads, its own first.
  const lists = entryScripts.flatMap((file) => readFileSync(file, 'utf8').match(/\["\/_expo[^\]]+\]/g) ?? [])
  const firstLists = lists.filter((list) => FIRST_SCREENS.test(list.split(',')[0]!))
  // Scripts with the same new name are joined.
  const newNames = new Map(
    scripts.map((file) => {
      const listsWithFile = firstLists.filter((list) => list.includes(basename(file))).join()
      const hash = createHash('sha1').update(listsWithFile || file)
      return [basename(file), `${hash.digest('hex').slice(0, 8)}.js`]
    }),
  )
  const rename = (text: string) => text.replace(/[\w.-]+-[0-9a-f]{32}\.js/g, (name) => newNames.get(name) ?? name)
  for (const file of scripts) {
    appendFileSync(rename(file), rename(readFileSync(file, 'utf8')))
    rmSync(file)
  }
  writeFileSync(`${folder}/index.html`, rename(page))
}

/**
 * Lets the browser preload Rive's WebAssembly file. The splash screen waits for it, and the app could request it only
 * after starting.
 */
function preloadRive(folder: string) {
  const page = `${folder}/index.html`
  const [player = ''] = globSync(`${folder}/assets/**/rive.*.wasm`)
  const link = `<link rel="preload" href="${player.replace(folder, '')}" as="fetch" crossorigin fetchpriority="low" />`
  writeFileSync(page, readFileSync(page, 'utf8').replace('</head>', `${link}</head>`))
}

function isUpToDate(marker: string) {
  if (!existsSync(marker)) return false
  const exportedAt = statSync(marker).mtimeMs
  return SOURCES.flatMap((pattern) => globSync(pattern)).every((file) => statSync(file).mtimeMs <= exportedAt)
}
