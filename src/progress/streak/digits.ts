import { typeScale } from '@/design/type'

export const MAX_DIGITS = 4

export const DEFAULT_COUNTER_FONT_SIZE = typeScale.display3xl.fontSize

/** Estimates the width of a digit until it has been measured. */
export function getEstimatedDigitWidth(fontSize = DEFAULT_COUNTER_FONT_SIZE) {
  return Math.ceil(fontSize * 0.66)
}

// Declare this before its callers: the build turns worklets into constants.
function limitCount(count: number) {
  'worklet'
  return Math.min(10 ** MAX_DIGITS - 1, Math.max(0, Math.round(count)))
}

export function getVisibleDigitCount(count: number) {
  'worklet'
  return String(limitCount(count)).length
}

/** Returns one digit of a number. `placeFromRight` 0 is the units, 1 the tens. */
export function getDigit(count: number, placeFromRight: number) {
  'worklet'
  return Math.floor(limitCount(count) / 10 ** placeFromRight) % 10
}
