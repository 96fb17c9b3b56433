import { useEffect } from 'react'
import { captureError } from '@/core/report'
import { showError } from '@/core/stores/showError'
import { getUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { useLatestRef } from '@/design/useLatestRef'
import { triggerHapticNotification } from '@/platform/haptics'
import type { useWebSocket } from '@/voice/useWebSocket'

type Handlers = Record<string, (data: unknown) => void>

type Options = {
  params?: Record<string, string>
  /** Handlers by message type. */
  on: Handlers
}

/** Connects `socket` to the server that generates words, and registers the handlers. */
export function useWordStream(socket: ReturnType<typeof useWebSocket>, task: 'add' | 'generate', options: Options) {
  const { params, on } = options
  const handlers = useLatestRef<Handlers>({ session_initialized: () => {}, ...on, reconnect_failed: reportLoss })

  function reportLoss(data: unknown) {
    on.reconnect_failed?.(data)
    showError('error.network.connection')
    const message = `Reconnect to ${task === 'add' ? 'add custom' : 'generate'} vocab socket failed`
    const { code, reason } = data as { code?: number; reason?: string }
    captureError(message, new Error(message), { websocket_code: code, websocket_reason: reason || null })
    triggerHapticNotification('error')
  }

  useEffect(() => {
    let isUnmounted = false
    const language = getUserActiveLanguage()?.language ?? ''
    const { nativeLanguage } = useLocalization.getState()
    const queryParams = { language, native_language: nativeLanguage, ...params }
    // `connect` removes all handlers, so register them afterwards.
    void socket.connect(`/vocab/${task}`, queryParams).then(() => {
      if (isUnmounted) return
      for (const type of Object.keys(handlers.current)) {
        socket.on(type, ({ data }) => handlers.current[type]?.(data))
      }
    })
    return () => {
      isUnmounted = true
    }
  }, [])
}
