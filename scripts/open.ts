/*
 * Saves a screenshot of one route: exports the app, serves it from a sandbox, signs in as a
 * returning learner and waits for the screen to settle. The route is checked first, so that a
 * typing error doesn't cost an export.
 */
import { mkdirSync } from 'node:fs'
import { dirname } from 'node:path'
import { chromium } from '@playwright/test'
import { chooseArm, signIn } from '../journeys/app.ts'
import { findBrowser, phone } from '../journeys/browser.ts'
import { exportApp } from './export.ts'
import { startSandbox } from './sandbox.ts'
import { isScreen } from './screens.ts'

/** Time until a screen has loaded and its animations have ended. */
const SETTLED_MS = 5000

const route = (process.argv[2] ?? 'new/home').replace(/^\//, '')
/**
 * Each run of other characters turns into one dash: `new/home` is saved as
 * `.pictures/new-home.png`.
 */
const picture = process.argv[3] ?? `.pictures/${route.replace(/\W+/g, '-')}.png`
const port = Number(process.env.PORT ?? 8095)
const isDeveloperPage = /^(dev\/|\?)/.test(route)

if (!isScreen(`/${route}`) && !isDeveloperPage) {
  console.error(`There is no screen at /${route}`)
  process.exit(1)
}
if (!(await exportApp('web'))) process.exit(1)
const sandbox = await startSandbox({ port, data: 'pictures' })

const browser = await chromium.launch(await findBrowser())
try {
  const page = await browser.newPage({ ...phone, baseURL: sandbox.address })
  const browserTools = await page.context().newCDPSession(page)
  await browserTools.send('Emulation.setSafeAreaInsetsOverride', { insets: { top: 47, bottom: 34 } })
  // Only routes outside `new` get the arm `control`. Because of `\b`, `new?x` counts as inside,
  // but `news` doesn't.
  if (!isDeveloperPage && !/^new\b/.test(route)) await chooseArm(page, 'control')
  await signIn(page, { kind: 'returning' })
  await page.goto(`/${route}`)
  await page.waitForTimeout(SETTLED_MS)
  mkdirSync(dirname(picture), { recursive: true })
  await page.screenshot({ path: picture })
  console.log(picture)
} finally {
  await browser.close()
  sandbox.stop()
}
