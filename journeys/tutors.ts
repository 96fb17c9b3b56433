import type { Page } from '@playwright/test'

type Position = { x: number; y: number }

const PINK = 'rgb(242, 86, 130)'

/**
 * Counts the visible tutors in every frame. `stop` returns the different counts: `[1]` if there was always exactly
 * one tutor.
 */
export async function countTutors(page: Page) {
  await page.evaluate((pink) => {
    const counts: number[] = []
    let isCounting = true

    /** Returns the positions of all visible tutors. Only the tutor has a pink part, as a view or on a canvas. */
    function findTutors() {
      const pills = [...document.querySelectorAll(`[style*="background-color: ${pink}"]`)].map(findCentre)
      const drawings = [...document.querySelectorAll('canvas')].map(findPinkCentre)
      const places = [...pills, ...drawings].filter(
        (place) => place && place.y > 0 && place.y < innerHeight,
      ) as Position[]
      // While the tutor changes its form, both forms are at the same position. Count them as one.
      return places.filter(
        ({ x, y }, index) => !places.slice(0, index).some((other) => Math.hypot(x - other.x, y - other.y) < 30),
      )
    }

    function findCentre(element: Element) {
      const { x, y, width, height } = element.getBoundingClientRect()
      if (width > 0 && isVisible(element)) return { x: x + width / 2, y: y + height / 2 }
    }

    function isVisible(element: Element) {
      let opacity = 1
      for (let at: Element | null = element; at; at = at.parentElement) opacity *= Number(getComputedStyle(at).opacity)
      return opacity > 0.1 && element.checkVisibility({ visibilityProperty: true })
    }

    const probe = new OffscreenCanvas(48, 48).getContext('2d', { willReadFrequently: true })!
    function findPinkCentre(canvas: HTMLCanvasElement) {
      if (!canvas.width || !isVisible(canvas)) return
      probe.clearRect(0, 0, 48, 48)
      probe.drawImage(canvas, 0, 0, 48, 48)
      const { data } = probe.getImageData(0, 0, 48, 48)
      const pinkPixels = Array.from({ length: 48 * 48 }, (_, dot) => dot).filter((dot) => {
        const [red = 0, green = 0, blue = 0, alpha = 0] = data.subarray(4 * dot, 4 * dot + 4)
        return alpha > 128 && red > 200 && green < 130 && blue > 90
      })
      if (pinkPixels.length === 0) return
      const box = canvas.getBoundingClientRect()
      const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length / 48
      return {
        x: box.x + box.width * mean(pinkPixels.map((dot) => dot % 48)),
        y: box.y + box.height * mean(pinkPixels.map((dot) => Math.floor(dot / 48))),
      }
    }

    function countInEveryFrame() {
      if (!isCounting) return
      // `setTimeout` waits until the other callbacks of the next frame have run.
      requestAnimationFrame(() => setTimeout(countInEveryFrame))
      counts.push(findTutors().length)
    }
    countInEveryFrame()
    const stop = () => {
      isCounting = false
      return counts
    }
    Object.assign(window, { stopCounting: stop })
  }, PINK)
  return {
    async stop() {
      const seen: number[] = await page.evaluate('stopCounting()')
      // Keep only counts found twice in a row. A single one can be a state that the browser has never drawn.
      return [...new Set(seen.filter((count, index) => count === seen[index - 1]))]
    },
  }
}

/** Blocks the page's main thread, as on an overloaded phone. */
export const blockPage = (page: Page, milliseconds: number) =>
  page.evaluate((length) => {
    const end = performance.now() + length
    while (performance.now() < end);
  }, milliseconds)
