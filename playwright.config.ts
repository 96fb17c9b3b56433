import { defineConfig } from '@playwright/test'
import { findBrowser, phone } from './journeys/browser.ts'

const port = Number(process.env.JOURNEY_PORT ?? 8090)

export default defineConfig({
  testDir: 'journeys',
  fullyParallel: true,
  workers: 2,
  // Long enough for a busy machine. Tests continue as soon as a condition is met.
  timeout: 240_000,
  expect: { timeout: 60_000 },
  reporter: 'list',
  webServer: {
    // Builds the app first if its files have changed.
    command: 'node scripts/start.ts',
    timeout: 240_000,
    env: { PORT: String(port), SANDBOX_DATA: '.sandbox/journeys' },
    url: `http://localhost:${port}`,
    reuseExistingServer: false,
  },
  use: {
    ...phone,
    baseURL: `http://localhost:${port}`,
    launchOptions: await findBrowser(),
    // Screenshots would make the tests take a quarter longer. To get them, run a test with `--trace on`.
    trace: { mode: 'retain-on-failure', screenshots: false },
  },
})
