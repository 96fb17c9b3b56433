import type { Page } from '@playwright/test'

type Place = { x: number; y: number }

const PINK = 'rgb(242, 86, 130)'

/**
 * Looks at every frame from now on. `stop` tells in how many places the tutor was seen at once: `[1]` if there was
 * always exactly one.
 */
export async function countTutors(page: Page) {
  await page.evaluate((pink) => {
    const seen: number[] = []
    let running = true

    /** Only the tutor has a part in pink, be it a view or drawn on a canvas. */
    function tutors() {
      const pills = [...document.querySelectorAll(`[style*="background-color: ${pink}"]`)].map(middleOf)
      const drawings = [...document.querySelectorAll('canvas')].map(pinkIn)
      const places = [...pills, ...drawings].filter((place) => place && place.y > 0 && place.y < innerHeight) as Place[]
      // The faces of one tutor stand in one place while they change over.
      return places.filter(
        ({ x, y }, index) => !places.slice(0, index).some((other) => Math.hypot(x - other.x, y - other.y) < 30),
      )
    }

    function middleOf(element: Element) {
      const { x, y, width, height } = element.getBoundingClientRect()
      if (width > 0 && isSeen(element)) return { x: x + width / 2, y: y + height / 2 }
    }

    function isSeen(element: Element) {
      let opacity = 1
      for (let at: Element | null = element; at; at = at.parentElement) opacity *= Number(getComputedStyle(at).opacity)
      return opacity > 0.1 && element.checkVisibility({ visibilityProperty: true })
    }

    const probe = new OffscreenCanvas(48, 48).getContext('2d', { willReadFrequently: true })!
    function pinkIn(canvas: HTMLCanvasElement) {
      if (!canvas.width || !isSeen(canvas)) return
      probe.clearRect(0, 0, 48, 48)
      probe.drawImage(canvas, 0, 0, 48, 48)
      const { data } = probe.getImageData(0, 0, 48, 48)
      const dots = Array.from({ length: 48 * 48 }, (_, dot) => dot).filter((dot) => {
        const [red = 0, green = 0, blue = 0, alpha = 0] = data.subarray(4 * dot, 4 * dot + 4)
        return alpha > 128 && red > 200 && green < 130 && blue > 90
      })
      if (dots.length === 0) return
      const box = canvas.getBoundingClientRect()
      const mean = (values: number[]) => values.reduce((sum, value) => sum + value, 0) / values.length / 48
      return {
        x: box.x + box.width * mean(dots.map((dot) => dot % 48)),
        y: box.y + box.height * mean(dots.map((dot) => Math.floor(dot / 48))),
      }
    }

    function look() {
      if (!running) return
      // Once everybody has drawn this frame.
      requestAnimationFrame(() => setTimeout(look))
      seen.push(tutors().length)
    }
    look()
    const stop = () => {
      running = false
      return seen
    }
    Object.assign(window, { stopCounting: stop })
  }, PINK)
  return {
    async stop() {
      const seen: number[] = await page.evaluate('stopCounting()')
      // What a single look finds may be half of a change that no frame has shown.
      return [...new Set(seen.filter((count, index) => count === seen[index - 1]))]
    },
  }
}

/** The whole page stands still, as on a phone that has too much to do. */
export const stall = (page: Page, milliseconds: number) =>
  page.evaluate((length) => {
    const end = performance.now() + length
    while (performance.now() < end);
  }, milliseconds)
