import { takePressTime } from '@/platform/pressTime'

/** The longest time between the two taps of a double tap, in ms. */
const DOUBLE_TAP_MS = 350

/**
 * For a control that changes its purpose when it is tapped, such as "Resume", which becomes "Interrupt". Call the
 * returned function at each tap with the control's current purpose. It returns true for the second tap of a double
 * tap, which was meant for the old purpose: ignore that tap.
 */
export function createDoubleTapFilter() {
  let lastTap: { purpose?: string | boolean; madeAt: number } = { madeAt: Number.NEGATIVE_INFINITY }
  return (purpose: string | boolean) => {
    const madeAt = takePressTime()
    if (madeAt === undefined) return false // a screen reader presses only once
    const isSecondTap = purpose !== lastTap.purpose && madeAt < lastTap.madeAt + DOUBLE_TAP_MS
    // Further quick taps belong to the same series, so they are ignored too.
    lastTap = { purpose: isSecondTap ? lastTap.purpose : purpose, madeAt }
    return isSecondTap
  }
}
