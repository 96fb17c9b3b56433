import { useIsFocused } from 'expo-router'
import { type ReactNode, useEffect, useState } from 'react'
import { InertView } from './InertView'

/** The second of two quick taps on "back" must not press what lies there on the screen beneath. */
const WAKING_MS = 350

/** A browser still draws a screen under another one: neither the Tab key nor a screen reader may reach it there. */
export function ScreenLayer({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused()
  const [isAwake, setAwake] = useState(isFocused)
  useEffect(() => {
    const timer = setTimeout(setAwake, isFocused ? WAKING_MS : 0, isFocused)
    return () => clearTimeout(timer)
  }, [isFocused])
  return (
    <InertView inert={!isFocused || !isAwake} style={{ flex: 1 }}>
      {children}
    </InertView>
  )
}
