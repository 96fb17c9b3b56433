import { useEffect, useEffectEvent } from 'react'
import { type AnalyticsHandler, useConversationContext } from './useConversationContext'

/** Hands the conversation's events to the caller's latest function while it is mounted. */
export function useConversationAnalyticsHandler(handler: AnalyticsHandler) {
  const { registerAnalyticsHandler } = useConversationContext()
  const handleLatest = useEffectEvent(handler)
  useEffect(
    () => registerAnalyticsHandler((event, properties) => handleLatest(event, properties)),
    [registerAnalyticsHandler],
  )
}
