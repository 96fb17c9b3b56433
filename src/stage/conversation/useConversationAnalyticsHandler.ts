import { useEffect, useEffectEvent } from 'react'
import { type AnalyticsHandler, useConversationContext } from './useConversationContext'

/** Calls `handler` with the conversation's analytics events while the component is mounted. */
export function useConversationAnalyticsHandler(handler: AnalyticsHandler) {
  const { registerAnalyticsHandler } = useConversationContext()
  const handleLatest = useEffectEvent(handler)
  useEffect(
    () => registerAnalyticsHandler((event, properties) => handleLatest(event, properties)),
    [registerAnalyticsHandler],
  )
}
