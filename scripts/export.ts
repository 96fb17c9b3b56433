import { existsSync, globSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { joinScripts } from '../bundler/joinScripts.ts'
import { run } from './run.ts'

const FOLDERS = { web: 'dist/web', android: 'dist/android' }
const SOURCES = ['src/**/*', 'assets/**/*', 'public/**/*', '*.ts', '*.json', '*.cjs', 'bundler/*']

/** Exports the app into `dist/` if its sources have changed since the last export. Returns whether it succeeded. */
export async function exportApp(platform: keyof typeof FOLDERS, { force = false } = {}) {
  const folder = FOLDERS[platform]
  if (!force && isUpToDate(`${folder}/metadata.json`)) return true
  console.log(`Building the app for ${platform} …`)
  const workers = process.env.METRO_WORKERS ?? '4'
  const unfinished = `${folder}-unfinished`
  const isBuilt = await run(
    process.execPath, // on Windows, Node cannot start the command `expo`
    [
      'node_modules/expo/bin/cli',
      ...['export', '--platform', platform, '--output-dir', unfinished, '--max-workers', workers],
      ...(platform === 'web' ? ['--source-maps'] : []),
    ],
    {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
    },
  )
  if (!isBuilt) return false
  if (platform === 'web') {
    joinScripts(unfinished)
    preloadRive(unfinished)
  }
  rmSync(folder, { recursive: true, force: true })
  renameSync(unfinished, folder)
  return true
}

/**
 * Lets the browser preload Rive's WebAssembly file. The splash screen waits for it, and the app could request it only
 * after starting.
 */
function preloadRive(folder: string) {
  const page = `${folder}/index.html`
  const [player] = globSync('assets/**/rive.*.wasm', { cwd: folder })
  const link = `<link rel="preload" href="/${player}" as="fetch" crossorigin fetchpriority="low" />`
  writeFileSync(page, readFileSync(page, 'utf8').replace('</head>', `${link}</head>`))
}

function isUpToDate(marker: string) {
  if (!existsSync(marker)) return false
  const exportedAt = statSync(marker).mtimeMs
  return SOURCES.flatMap((pattern) => globSync(pattern)).every((file) => statSync(file).mtimeMs <= exportedAt)
}
