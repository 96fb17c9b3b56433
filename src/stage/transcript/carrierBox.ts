const PILL_WIDTH = 96
export const PILL_HEIGHT = 48
const HEADER_HEIGHT = 64
/** Up to the end of the second button in a narrow window's header, and a little space. */
const HEADER_SIDE = 130

type Window = { width: number; height: number; topInset: number }

/** On the narrowest phones the pill is smaller, so that it covers no button beside it. */
export function pillWidth(windowWidth: number) {
  'worklet'
  return Math.min(PILL_WIDTH, windowWidth - 2 * HEADER_SIDE)
}

/**
 * The white card on its way from the whole window (0) to the pill (1). At 0 it reaches one window width beyond every
 * edge, so that its round ends lie outside.
 */
export function carrierBox(opened: number, { width, height, topInset }: Window) {
  'worklet'
  const between = (from: number, to: number) => from + (to - from) * opened
  const pill = pillWidth(width)
  return {
    left: between(-width, (width - pill) / 2),
    top: between(-width, topInset + (HEADER_HEIGHT - PILL_HEIGHT) / 2),
    width: between(3 * width, pill),
    height: between(height + 2 * width, PILL_HEIGHT),
  }
}
