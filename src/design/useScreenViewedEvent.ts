import { useEffect, useRef } from 'react'
import { type AnalyticsProperties, analytics } from '@/platform/analytics'

/** Reports once that a screen was viewed, as soon as the event has a name. */
export function useScreenViewedEvent(name: string | null | undefined, properties?: AnalyticsProperties) {
  const sent = useRef(false)
  useEffect(() => {
    if (!name || sent.current) return
    sent.current = true
    analytics.capture(name, properties)
  })
}
