import { useEffect, useRef } from 'react'
import { type AnalyticsProperties, analytics } from '@/platform/services/analytics'

/** Sends an analytics event once, as soon as `name` is known. */
export function useScreenViewedEvent(name: string | null | undefined, properties?: AnalyticsProperties) {
  const hasSent = useRef(false)
  useEffect(() => {
    if (!name || hasSent.current) return
    hasSent.current = true
    analytics.capture(name, properties)
  })
}
