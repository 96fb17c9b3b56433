import { typeScale } from '@/design/type'

type Counter = { count: number; maxDigits: number }

export const DEFAULT_COUNTER_FONT_SIZE = typeScale.display3xl.fontSize

/** Estimates the width of a digit until it has been measured. */
export function getEstimatedDigitWidth(fontSize = DEFAULT_COUNTER_FONT_SIZE) {
  return Math.ceil(fontSize * 0.66)
}

// Declare this before its callers: the build turns worklets into constants.
function limitCount({ count, maxDigits }: Counter) {
  'worklet'
  return Math.min(10 ** maxDigits - 1, Math.max(0, Math.round(count)))
}

export function getVisibleDigitCount(counter: Counter) {
  'worklet'
  return String(limitCount(counter)).length
}

/** Returns one digit of a number. `digitIndex` 0 is the units, 1 the tens. */
export function getDigitByIndex({ digitIndex, ...counter }: Counter & { digitIndex: number }) {
  'worklet'
  return Math.floor(limitCount(counter) / 10 ** digitIndex) % 10
}
