/*
 * Opens the socket once on mount and routes its messages to the caller's handlers. A final failure
 * to reconnect is also shown to the learner and reported, whether or not the caller handles it.
 */
import { useEffect, useEffectEvent } from 'react'
import { captureError } from '@/core/report'
import { showError } from '@/core/stores/showError'
import { getUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { triggerHapticNotification } from '@/platform/touch/haptics'
import type { useWebSocket } from '@/voice/socket/useWebSocket'

/** Handlers of the server's messages, by message type. */
type Handlers = Record<string, (data: unknown) => void>

/**
 * Connects `socket` to the server that generates words: about the topic in `params`, or for the learner's own words.
 */
export function useWordStream(
  socket: ReturnType<typeof useWebSocket>,
  task: 'add' | 'generate',
  handlers: Handlers,
  params?: { topic: string },
) {
  const reportLoss = (data: unknown) => {
    showError('error.network.connection')
    const message = `Reconnect to ${task === 'add' ? 'add custom' : 'generate'} vocab socket failed`
    const { code, reason } = data as { code?: number; reason?: string }
    captureError(message, new Error(message), { websocket_code: code, websocket_reason: reason || null })
    triggerHapticNotification('error')
  }
  // The effect subscribes only once, but callers pass new handlers on each render. The effect
  // event looks up the latest ones. Types without a handler are ignored.
  const handle = useEffectEvent((type: string, data: unknown) => {
    handlers[type]?.(data)
    // The caller's handler runs first, so `useGeneratedWords` has already stopped generating when
    // the error appears.
    if (type === 'reconnect_failed') reportLoss(data)
  })

  useEffect(() => {
    const language = getUserActiveLanguage()?.language ?? ''
    const { nativeLanguage } = useLocalization.getState()
    void socket.connect(`/vocab/${task}`, { language, native_language: nativeLanguage, ...params })
    // The set gives each type one listener. Otherwise a caller's own `reconnect_failed` would be
    // handled and reported twice.
    for (const type of new Set(['session_initialized', 'reconnect_failed', ...Object.keys(handlers)])) {
      socket.on(type, ({ data }) => handle(type, data))
    }
  }, [])
}
