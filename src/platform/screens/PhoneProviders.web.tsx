import type { ReactNode } from 'react'

/** Browsers need none of these providers. */
export function PhoneProviders({ children }: { children: ReactNode }) {
  return children
}
