import type { ComponentProps } from 'react'
import { GesturePressable } from '@/design/GesturePressable'
import { useDelayedValue } from '@/design/useDelayedValue'

const ARMING_MS = 250

/** For buttons that appear where another one was a moment ago: a second tap meant for that one does nothing here. */
export function DeferredGesturePressable({ disabled, ...props }: ComponentProps<typeof GesturePressable>) {
  const isArmed = useDelayedValue(true, ARMING_MS, false)
  return <GesturePressable {...props} disabled={disabled || !isArmed} />
}
