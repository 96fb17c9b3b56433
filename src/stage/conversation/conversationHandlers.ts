import { callSafely, createListeners } from '@/core/listeners'
import type { SessionInitializedPayload } from '@/voice/roomMessages'
import type { AnalyticsHandler, CalibrationExits, ConnectedHandler, DataMessageHandler } from './useConversationContext'

const HANDLER_FAILED = '[ConversationProvider] Handler failed'

/**
 * Creates the callbacks for the conversation engine (`events`), and the functions with which screens subscribe to
 * them (`registry`).
 */
export function createConversationHandlers() {
  const connected = createListeners<Parameters<ConnectedHandler>>(HANDLER_FAILED)
  const dataMessage = createListeners<Parameters<DataMessageHandler>>(HANDLER_FAILED)
  const analytics = createListeners<Parameters<AnalyticsHandler>>(HANDLER_FAILED)
  let latestSession: SessionInitializedPayload | undefined
  let calibrationExits: CalibrationExits | undefined

  const events = {
    onConnected(session: SessionInitializedPayload) {
      latestSession = session
      connected.notify(session)
    },
    onDataMessage: dataMessage.notify,
    onAnalyticsEvent: analytics.notify,
  }

  const registry = {
    registerConnectedHandler(handler: ConnectedHandler) {
      const unregister = connected.subscribe(handler)
      if (latestSession) callSafely(handler, HANDLER_FAILED, latestSession)
      return unregister
    },
    registerDataMessageHandler: dataMessage.subscribe,
    registerAnalyticsHandler: analytics.subscribe,
    clearConversationCache() {
      latestSession = undefined
    },
    registerCalibrationExit(exits: CalibrationExits) {
      calibrationExits = exits
      return () => {
        // A new screen may have registered its own exits before the old one unmounts. Keep them.
        if (calibrationExits === exits) calibrationExits = undefined
      }
    },
    requestCalibrationExit(kind: keyof CalibrationExits) {
      calibrationExits?.[kind]()
    },
  }

  return { events, registry }
}
