import type { ComponentProps } from 'react'
import { GesturePressable } from '@/design/GesturePressable'
import { useDelayedValue } from '@/design/useDelayedValue'

const ARMING_MS = 250

/**
 * A button that ignores taps for its first `ARMING_MS`. Use it where it replaces another button: the second tap of a
 * double tap on the old button then has no effect.
 */
export function DeferredGesturePressable({ disabled, ...props }: ComponentProps<typeof GesturePressable>) {
  const isArmed = useDelayedValue(true, ARMING_MS, { first: false })
  return <GesturePressable {...props} disabled={disabled || !isArmed} />
}
