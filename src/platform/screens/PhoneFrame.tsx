import type { ReactNode } from 'react'

/** Phones report their safe areas themselves. */
export function PhoneFrame({ children }: { children: ReactNode }) {
  return children
}
