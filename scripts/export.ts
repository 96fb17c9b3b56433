import { existsSync, globSync, statSync } from 'node:fs'
import { run } from './run.ts'

const FOLDERS = { web: 'dist/web', android: 'dist/android' }
const SOURCES = ['src/**/*', 'assets/**/*', 'public/**/*', '*.ts', '*.json', '*.cjs', 'bundler/*']

/** Exports the app into `dist/`, unless nothing has changed since the last time. Says whether it succeeded. */
export async function exportApp(platform: keyof typeof FOLDERS, { force = false } = {}) {
  const folder = FOLDERS[platform]
  if (!force && isFresh(`${folder}/metadata.json`)) return true
  console.log(`Building the app for ${platform} …`)
  const workers = process.env.METRO_WORKERS ?? '4'
  return run('expo', ['export', '--platform', platform, '--output-dir', folder, '--max-workers', workers], {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
  })
}

function isFresh(marker: string) {
  if (!existsSync(marker)) return false
  const built = statSync(marker).mtimeMs
  return SOURCES.flatMap((pattern) => globSync(pattern)).every((file) => statSync(file).mtimeMs <= built)
}
