/** The longest pause between the two taps of a double tap, in ms. */
const DOUBLE_TAP_MS = 350

/**
 * For a control that changes its purpose when it is tapped, such as "Resume", which becomes "Interrupt". Call the
 * returned function at each tap with the control's current purpose. It returns true for the second tap of a double
 * tap, which was meant for the old purpose: ignore that tap.
 */
export function createDoubleTapFilter() {
  let lastTap: { purpose: boolean; at: number } | undefined
  return (purpose: boolean) => {
    const now = Date.now()
    const isSecondTap = !!lastTap && lastTap.purpose !== purpose && now < lastTap.at + DOUBLE_TAP_MS
    lastTap = { purpose: isSecondTap ? !purpose : purpose, at: now }
    return isSecondTap
  }
}
