import { mkdirSync } from 'node:fs'
import { chromium } from '@playwright/test'
import { signIn } from '../journeys/app.ts'
import { findBrowser, phone } from '../journeys/browser.ts'
import { exportApp } from './export.ts'
import { startSandbox } from './sandbox.ts'

const route = (process.argv[2] ?? 'new/home').replace(/^\//, '')
const picture = `.pictures/${route.replace(/\W+/g, '-')}.png`
const port = Number(process.env.PORT ?? 8095)

if (!(await exportApp('web'))) process.exit(1)
const sandbox = await startSandbox({ port, data: 'pictures' })

const browser = await chromium.launch(await findBrowser())
try {
  const page = await browser.newPage({ ...phone, baseURL: sandbox.address })
  await signIn(page, { kind: 'returning' })
  await page.goto(`/${route}`)
  await page.waitForTimeout(Number(process.argv[3] ?? 4000))
  mkdirSync('.pictures', { recursive: true })
  await page.screenshot({ path: picture })
  console.log(picture)
} finally {
  await browser.close()
  sandbox.stop()
}
