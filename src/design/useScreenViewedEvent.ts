import { useEffect, useRef } from 'react'
import { analytics } from '@/platform/analytics'

type Properties = Parameters<typeof analytics.capture>[1]

/** Reports once that a screen was viewed, as soon as the event has a name. */
export function useScreenViewedEvent(name: string | null | undefined, properties?: Properties) {
  const sent = useRef(false)
  useEffect(() => {
    if (!name || sent.current) return
    sent.current = true
    analytics.capture(name, properties)
  })
}
