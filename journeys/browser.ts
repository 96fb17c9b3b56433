import { existsSync } from 'node:fs'

/**
 * The browser that npm installs, so that journeys run on a machine with nothing but Node. Its package unpacks the
 * system libraries that such a machine lacks only where it believes to be in a cloud function.
 */
export async function findBrowser() {
  const before = { ...process.env }
  process.env.AWS_EXECUTION_ENV ??= 'AWS_Lambda_nodejs24.x'
  const { default: chromium } = await import('@sparticuz/chromium')
  const executablePath = await chromium.executablePath()
  const env = { ...process.env, ...(existsSync('/etc/fonts/fonts.conf') && { FONTCONFIG_PATH: '/etc/fonts' }) }
  // What the package sets is meant for the browser only, not for servers started later.
  process.env = before
  return {
    executablePath,
    env: env as Record<string, string>,
    args: [
      '--use-angle=swiftshader',
      '--enable-unsafe-swiftshader',
      '--use-fake-device-for-media-stream',
      '--use-fake-ui-for-media-stream',
      '--autoplay-policy=no-user-gesture-required',
    ],
  }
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
