import { typeScale } from '@/design/type'

type Counted = { count: number; maxDigits: number }

export const DEFAULT_COUNTER_FONT_SIZE = typeScale.display3xl.fontSize

/** How wide a digit is, about, until it has been measured. */
export function getEstimatedDigitWidth(fontSize = DEFAULT_COUNTER_FONT_SIZE) {
  return Math.ceil(fontSize * 0.66)
}

// Before its users: the build turns functions for the UI thread into constants.
function shownValue({ count, maxDigits }: Counted) {
  'worklet'
  return Math.min(10 ** maxDigits - 1, Math.max(0, Math.round(count)))
}

export function getVisibleDigitCount(counted: Counted) {
  'worklet'
  return String(shownValue(counted)).length
}

/** The digit at a place: 0 for the units, 1 for the tens, and so on. */
export function getDigitByIndex({ digitIndex, ...counted }: Counted & { digitIndex: number }) {
  'worklet'
  return Math.floor(shownValue(counted) / 10 ** digitIndex) % 10
}
