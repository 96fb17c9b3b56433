export const PILL_WIDTH = 96
export const PILL_HEIGHT = 48
const HEADER_HEIGHT = 64

type Window = { width: number; height: number; topInset: number }

/**
 * The white card on its way from the whole window (0) to the pill (1). At 0 it reaches one window width beyond every
 * edge, so that its round ends lie outside.
 */
export function carrierBox(opened: number, { width, height, topInset }: Window) {
  'worklet'
  const between = (from: number, to: number) => from + (to - from) * opened
  return {
    left: between(-width, (width - PILL_WIDTH) / 2),
    top: between(-width, topInset + (HEADER_HEIGHT - PILL_HEIGHT) / 2),
    width: between(3 * width, PILL_WIDTH),
    height: between(height + 2 * width, PILL_HEIGHT),
  }
}
