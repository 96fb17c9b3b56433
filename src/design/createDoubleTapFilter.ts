/** The longest pause between the two taps of a double tap, in ms. */
const DOUBLE_TAP_MS = 350

/**
 * For a control that changes its purpose when it is tapped, such as "Resume", which becomes "Interrupt". Call the
 * returned function at each tap with the control's current purpose. It returns true for the second tap of a double
 * tap, which was meant for the old purpose: ignore that tap.
 */
export function createDoubleTapFilter() {
  let lastTap: { purpose: boolean; handledAt: number } | undefined
  return (purpose: boolean) => {
    const isSecondTap = !!lastTap && lastTap.purpose !== purpose && Date.now() < lastTap.handledAt + DOUBLE_TAP_MS
    const tap = { purpose: isSecondTap ? !purpose : purpose, handledAt: Number.POSITIVE_INFINITY }
    lastTap = tap
    // The pause starts when the app has reacted to the tap. A slow phone handles the second tap only then.
    setTimeout(() => {
      tap.handledAt = Date.now()
    })
    return isSecondTap
  }
}
