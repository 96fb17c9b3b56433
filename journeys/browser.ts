import { existsSync } from 'node:fs'

const ARGUMENTS = [
  '--use-angle=swiftshader',
  '--enable-unsafe-swiftshader',
  // Uses the simulated GPU only for canvases. On a busy machine, it draws whole pages so slowly that reloads have to
  // wait.
  '--disable-gpu-compositing',
  '--use-fake-device-for-media-stream',
  // Allows the microphone when the app asks. In Chrome, `--use-fake-ui-for-media-stream` would allow it before that.
  '--auto-accept-camera-and-microphone-capture',
  '--autoplay-policy=no-user-gesture-required',
]

/** Kept for later calls, because the package sets the browser's variables only when it is first imported. */
let unpackedBrowser: ReturnType<typeof unpackBrowser> | undefined

/** Returns launch options for the browser that npm installs, or for Chrome on machines where that one does not run. */
export async function findBrowser() {
  const canUnpackBrowser = process.platform === 'linux' && process.arch === 'x64'
  if (!canUnpackBrowser) return { ...findChrome(), args: ARGUMENTS }
  unpackedBrowser ??= unpackBrowser()
  return { ...(await unpackedBrowser), args: ARGUMENTS }
}

/**
 * The browser sets these variables when it starts. If they are new, the list of variables moves in memory, and another
 * thread that reads it at the same moment crashes the browser.
 */
const VARIABLES_SET_BY_BROWSER = { DBUS_SESSION_BUS_ADDRESS: 'disabled:', FC_FONTATIONS: '1' }

/**
 * The package contains system libraries that a fresh machine lacks, but unpacks them only on AWS Lambda. So this
 * function pretends to run there.
 */
async function unpackBrowser() {
  const originalEnv = { ...process.env }
  process.env.AWS_EXECUTION_ENV ??= 'AWS_Lambda_nodejs24.x'
  const { default: chromium } = await import('@sparticuz/chromium')
  const executablePath = await chromium.executablePath()
  const env = {
    ...process.env,
    ...(existsSync('/etc/fonts/fonts.conf') && { FONTCONFIG_PATH: '/etc/fonts' }),
    ...VARIABLES_SET_BY_BROWSER,
  }
  // Only the browser needs the variables that the package has set, not servers that are started later.
  process.env = originalEnv
  return { executablePath, env: env as Record<string, string> }
}

const CHROME_PATHS = [
  process.env.CHROME ?? '',
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  `${process.env.PROGRAMFILES}\\Google\\Chrome\\Application\\chrome.exe`,
  '/usr/bin/google-chrome',
  '/usr/bin/chromium',
  '/usr/bin/chromium-browser',
]

function findChrome() {
  const executablePath = CHROME_PATHS.find(existsSync)
  if (executablePath) return { executablePath }
  throw new Error('Journeys need Chrome on this machine. Install it, or name its program in the variable CHROME.')
}

/** The phone that end-to-end tests and screenshots simulate. */
export const phone = {
  viewport: { width: 402, height: 874 },
  screen: { width: 402, height: 874 },
  deviceScaleFactor: 2,
  hasTouch: true,
  isMobile: true,
  locale: 'en-US',
}
