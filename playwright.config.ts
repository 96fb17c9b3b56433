import { defineConfig } from '@playwright/test'
import { findBrowser, phone } from './journeys/browser.ts'

const port = Number(process.env.JOURNEY_PORT ?? 8090)

export default defineConfig({
  testDir: 'journeys',
  fullyParallel: true,
  workers: process.env.CI ? 3 : 2,
  timeout: 60_000,
  reporter: 'list',
  webServer: {
    command: 'node sandbox/main.ts',
    env: { PORT: String(port), SANDBOX_DATA: '.sandbox/journeys' },
    url: `http://localhost:${port}`,
    reuseExistingServer: false,
  },
  use: {
    ...phone,
    baseURL: `http://localhost:${port}`,
    launchOptions: await findBrowser(),
    trace: 'retain-on-failure',
  },
})
