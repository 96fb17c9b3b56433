import { lerp } from '@/design/motion/progress'

const PILL_WIDTH = 96
export const PILL_HEIGHT = 48
const HEADER_HEIGHT = 64
/** Width of the buttons on one side of the header in a narrow window, with some space. */
const HEADER_SIDE = 130

type Window = { width: number; height: number; topInset: number }

/**
 * Returns the width of the pill in the header. On narrow phones it is smaller, so that it does not cover the buttons.
 */
export function pillWidth(windowWidth: number) {
  'worklet'
  return Math.min(PILL_WIDTH, windowWidth - 2 * HEADER_SIDE)
}

/**
 * Returns the position and size of the white card. `openProgress` is 0 when it covers the window, and 1 when it is a
 * pill. At 0, the card extends one window width beyond each edge, so that its round corners are not visible.
 */
export function cardPosition(openProgress: number, { width, height, topInset }: Window) {
  'worklet'
  const pill = pillWidth(width)
  return {
    left: lerp(-width, (width - pill) / 2, openProgress),
    top: lerp(-width, topInset + (HEADER_HEIGHT - PILL_HEIGHT) / 2, openProgress),
    width: lerp(3 * width, pill, openProgress),
    height: lerp(height + 2 * width, PILL_HEIGHT, openProgress),
  }
}
