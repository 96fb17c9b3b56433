import type { ReactNode } from 'react'

/** A browser handles touches and its keyboard itself. */
export function PhoneHosts({ children }: { children: ReactNode }) {
  return children
}
