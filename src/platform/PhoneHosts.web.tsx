import type { ReactNode } from 'react'

/** Browsers need none of these providers. */
export function PhoneHosts({ children }: { children: ReactNode }) {
  return children
}
