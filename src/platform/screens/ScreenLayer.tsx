import type { ReactNode } from 'react'

/** On phones, touches and screen readers can't reach a screen behind another one anyway. */
export function ScreenLayer({ children }: { children: ReactNode }) {
  return children
}
