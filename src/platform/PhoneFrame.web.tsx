import { type ReactNode, useEffect } from 'react'
import { useWindowDimensions } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

/** What the camera and the home bar of the drawn phone take (public/phone.html). */
const DRAWN_PHONE = { top: 47, bottom: 34, left: 0, right: 0 }
const NO_PHONE = { top: 0, bottom: 0, left: 0, right: 0 }
/** On a lower window the page draws no phone. */
const LOWEST_WINDOW = 816

/** On a desktop the app stands in the frame of a drawn phone, whose safe areas no browser knows. */
export function PhoneFrame({ children }: { children: ReactNode }) {
  useWindowDimensions() // looks again when the window changes
  const isFramed = window !== window.top
  const insets = isFramed && window.parent.innerHeight >= LOWEST_WINDOW ? DRAWN_PHONE : NO_PHONE
  useEffect(() => {
    // For what stands outside the app's own views (browserDialog.ts).
    document.documentElement.style.setProperty('--home-bar', `${insets.bottom}px`)
  }, [insets.bottom])
  if (!isFramed) return children
  return <SafeAreaInsetsContext value={insets}>{children}</SafeAreaInsetsContext>
}
