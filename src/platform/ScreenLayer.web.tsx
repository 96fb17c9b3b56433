import { useIsFocused } from 'expo-router'
import type { ReactNode } from 'react'
import { InertView } from './InertView'

/** A browser still draws a screen under another one: neither the Tab key nor a screen reader may reach it there. */
export function ScreenLayer({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused()
  return (
    <InertView inert={!isFocused} style={{ flex: 1 }}>
      {children}
    </InertView>
  )
}
