import type { Locator, Page } from '@playwright/test'

type Point = { x: number; y: number }

const STEPS = 12
const FRAME_MS = 16

/** Puts a finger on the screen. Returns a function that lifts it. */
export async function hold(page: Page, at: Point) {
  const touch = await page.context().newCDPSession(page)
  await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [at] })
  return () => touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
}

/** Taps an element twice. The timestamps make it a double tap for the app, even on a busy machine. */
export async function doubleTap(page: Page, element: Locator) {
  const { x, y, width, height } = (await element.boundingBox())!
  const touch = await page.context().newCDPSession(page)
  const start = Date.now() / 1000
  for (const ms of [0, 150]) {
    const timestamp = start + ms / 1000
    const touchPoints = [{ x: x + width / 2, y: y + height / 2 }]
    await touch.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints, timestamp })
    await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [], timestamp: timestamp + 0.04 })
    await page.waitForTimeout(150)
  }
}

/** Drags a finger in steps. Each has a timestamp, from which the browser computes the speed. */
export async function drag(page: Page, from: Point, to: Point) {
  const touch = await page.context().newCDPSession(page)
  const start = Date.now() / 1000
  for (let step = 0; step <= STEPS; step++) {
    const at = (axis: keyof Point) => from[axis] + ((to[axis] - from[axis]) * step) / STEPS
    await touch.send('Input.dispatchTouchEvent', {
      type: step === 0 ? 'touchStart' : 'touchMove',
      touchPoints: [{ x: at('x'), y: at('y') }],
      timestamp: start + (step * FRAME_MS) / 1000,
    })
    await page.waitForTimeout(FRAME_MS)
  }
  await touch.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await touch.detach()
}
