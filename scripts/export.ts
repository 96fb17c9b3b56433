import { spawnSync } from 'node:child_process'
import { existsSync, globSync, statSync } from 'node:fs'

export type Platform = 'web' | 'android'

const SOURCES = ['src/**/*', 'assets/**/*', 'public/**/*', '*.ts', '*.json', '*.cjs']

/** Exports the app into `dist/` (browser) or `dist/android`, unless nothing has changed since the last time. */
export function exportApp(platform: Platform, { force = false } = {}): boolean {
  const folder = platform === 'web' ? 'dist/web' : 'dist/android'
  if (!force && isFresh(`${folder}/metadata.json`)) return true
  console.log(`Building the app for ${platform} …`)
  const { status } = spawnSync(
    'expo',
    ['export', '--platform', platform, '--output-dir', folder, '--max-workers', process.env.METRO_WORKERS ?? '4'],
    {
      stdio: ['ignore', process.env.CI ? 'inherit' : 'ignore', 'inherit'],
      env: { ...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
    },
  )
  return status === 0
}

function isFresh(marker: string): boolean {
  if (!existsSync(marker)) return false
  const built = statSync(marker).mtimeMs
  return SOURCES.flatMap((pattern) => globSync(pattern)).every((file) => statSync(file).mtimeMs <= built)
}
