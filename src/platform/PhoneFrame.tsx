import type { ReactNode } from 'react'

/** A phone tells its safe areas itself. */
export function PhoneFrame({ children }: { children: ReactNode }) {
  return children
}
