import { callSafely, createListeners } from '@/core/listeners'
import type { SessionInitializedPayload } from '@/voice/roomMessages'
import type { AnalyticsHandler, CalibrationExits, ConnectedHandler, DataMessageHandler } from './useConversationContext'

const HANDLER_FAILED = '[ConversationProvider] Handler failed'

/** What the engine calls, and what screens register with; both last as long as the provider. */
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
        // A screen that leaves late must not take the exits of the next one with it.
        if (calibrationExits === exits) calibrationExits = undefined
      }
    },
    requestCalibrationExit(kind: keyof CalibrationExits) {
      calibrationExits?.[kind]()
    },
  }

  return { events, registry }
}
