import { existsSync } from 'node:fs'

const ARGUMENTS = [
  '--use-angle=swiftshader',
  '--enable-unsafe-swiftshader',
  // Only the canvas needs the imitated GPU. Whole pages queue up there on a busy machine, and a reload waits for them all.
  '--disable-gpu-compositing',
  '--use-fake-device-for-media-stream',
  '--use-fake-ui-for-media-stream',
  '--autoplay-policy=no-user-gesture-required',
]

/** The browser that npm installs, where it runs; on every other machine the Chrome that is there. */
export async function findBrowser() {
  const isBrought = process.platform === 'linux' && process.arch === 'x64'
  return { ...(isBrought ? await unpackBrowser() : findChrome()), args: ARGUMENTS }
}

/** The package unpacks the system libraries that a bare machine lacks only where it believes to be in a cloud function. */
async function unpackBrowser() {
  const before = { ...process.env }
  process.env.AWS_EXECUTION_ENV ??= 'AWS_Lambda_nodejs24.x'
  const { default: chromium } = await import('@sparticuz/chromium')
  const executablePath = await chromium.executablePath()
  const env = { ...process.env, ...(existsSync('/etc/fonts/fonts.conf') && { FONTCONFIG_PATH: '/etc/fonts' }) }
  // What the package sets is meant for the browser only, not for servers started later.
  process.env = before
  return { executablePath, env: env as Record<string, string> }
}

const CHROME_PLACES = [
  process.env.CHROME ?? '',
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  `${process.env.PROGRAMFILES}\\Google\\Chrome\\Application\\chrome.exe`,
  '/usr/bin/google-chrome',
  '/usr/bin/chromium',
  '/usr/bin/chromium-browser',
]

function findChrome() {
  const executablePath = CHROME_PLACES.find(existsSync)
  if (executablePath) return { executablePath }
  throw new Error('Journeys need Chrome on this machine. Install it, or name its program in the variable CHROME.')
}

/** The phone that every picture and journey is taken on. */
export const phone = {
  viewport: { width: 402, height: 874 },
  screen: { width: 402, height: 874 },
  deviceScaleFactor: 2,
  hasTouch: true,
  isMobile: true,
  locale: 'en-US',
}
