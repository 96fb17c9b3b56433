import { spawn } from 'node:child_process'
import { mkdirSync } from 'node:fs'
import { chromium } from '@playwright/test'
import { signIn } from '../journeys/app.ts'
import { findBrowser, phone } from '../journeys/browser.ts'
import { exportApp } from './export.ts'

const route = (process.argv[2] ?? 'new/home').replace(/^\//, '')
const picture = `.pictures/${route.replace(/\W+/g, '-')}.png`
const port = process.env.PORT ?? '8095'

if (!exportApp('web')) process.exit(1)
const sandbox = spawn('node', ['sandbox/main.ts'], {
  env: { ...process.env, PORT: port, SANDBOX_DATA: '.sandbox/pictures' },
  stdio: ['ignore', 'pipe', 'inherit'],
})
await new Promise((ready) => sandbox.stdout.once('data', ready))

const browser = await chromium.launch(await findBrowser())
try {
  const page = await browser.newPage({ ...phone, baseURL: `http://localhost:${port}` })
  await signIn(page, { kind: 'returning' })
  await page.goto(`/${route}`)
  await page.waitForTimeout(Number(process.argv[3] ?? 4000))
  mkdirSync('.pictures', { recursive: true })
  await page.screenshot({ path: picture })
  console.log(picture)
} finally {
  await browser.close()
  sandbox.kill()
}
