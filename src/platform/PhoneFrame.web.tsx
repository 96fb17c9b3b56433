import type { ReactNode } from 'react'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

/** What the camera and the home bar of the drawn phone take (public/phone.html). */
const INSETS = { top: 47, bottom: 34, left: 0, right: 0 }

/** On a desktop the app stands in the frame of a drawn phone, whose safe areas no browser knows. */
export function PhoneFrame({ children }: { children: ReactNode }) {
  if (window === window.top) return children
  return <SafeAreaInsetsContext value={INSETS}>{children}</SafeAreaInsetsContext>
}
