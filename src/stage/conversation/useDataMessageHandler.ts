import { useEffect, useEffectEvent } from 'react'
import { type DataMessageHandler, useConversationContext } from './useConversationContext'

/** Calls `handler` with the tutor's messages while the component is mounted. */
export function useDataMessageHandler(handler: DataMessageHandler) {
  const { registerDataMessageHandler } = useConversationContext()
  const handleLatest = useEffectEvent(handler)
  useEffect(() => registerDataMessageHandler((type, data) => handleLatest(type, data)), [registerDataMessageHandler])
}
