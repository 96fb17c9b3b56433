import { createHash } from 'node:crypto'
import { existsSync, globSync, readFileSync, renameSync, statSync, writeFileSync } from 'node:fs'
import { basename, dirname } from 'node:path'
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
    shortenScriptNames(folder)
    preloadRive(folder)
  }
  return isBuilt
}

/** Shortens the names of all scripts. The entry script contains about 1,500 of them, so this saves 18 of its 650 kB. */
function shortenScriptNames(folder: string) {
  const scripts = globSync(`${folder}/_expo/static/js/web/*.js`)
  const shortNames = new Map(
    scripts.map((file) => [basename(file), `${createHash('sha1').update(file).digest('hex').slice(0, 8)}.js`]),
  )
  const pattern = /[\w.-]+-[0-9a-f]{32}\.js/g
  for (const file of [...scripts, `${folder}/index.html`])
    writeFileSync(
      file,
      readFileSync(file, 'utf8').replace(pattern, (name) => shortNames.get(name) ?? name),
    )
  for (const file of scripts) renameSync(file, `${dirname(file)}/${shortNames.get(basename(file))}`)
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
