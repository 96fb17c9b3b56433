import { type ReactNode, useEffect, useSyncExternalStore } from 'react'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

/** The space that the camera and the home bar of the drawn phone take, in pixels (see public/phone.html). */
const DRAWN_PHONE = { top: 47, bottom: 34, left: 0, right: 0 }
const NO_PHONE = { top: 0, bottom: 0, left: 0, right: 0 }
/** The page draws the phone only if the window has at least this height, in pixels. */
const LOWEST_WINDOW = 816

/**
 * On desktops, the app runs in a frame inside a drawn phone. Provides the safe areas of that phone, which the browser
 * does not know.
 */
export function PhoneFrame({ children }: { children: ReactNode }) {
  const isFramed = window !== window.top
  const windowHeight = useSyncExternalStore(subscribeToResize, () => window.parent.innerHeight)
  const insets = isFramed && windowHeight >= LOWEST_WINDOW ? DRAWN_PHONE : NO_PHONE
  useEffect(() => {
    // For elements outside React, such as those of browserDialog.ts.
    document.documentElement.style.setProperty('--home-bar', `${insets.bottom}px`)
  }, [insets.bottom])
  if (!isFramed) return children
  return <SafeAreaInsetsContext value={insets}>{children}</SafeAreaInsetsContext>
}

function subscribeToResize(listener: () => void) {
  window.parent.addEventListener('resize', listener)
  return () => window.parent.removeEventListener('resize', listener)
}
