import type { ReactNode } from 'react'

/** Phones keep hands and screen readers off what lies under another screen. */
export function ScreenLayer({ children }: { children: ReactNode }) {
  return children
}
