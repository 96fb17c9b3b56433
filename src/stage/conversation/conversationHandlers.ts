import { notifyAll } from '@/voice/notifyAll'
import type { SessionInitializedPayload } from '@/voice/roomMessages'
import type { AnalyticsHandler, CalibrationExits, ConnectedHandler, DataMessageHandler } from './useConversationContext'

/** What the engine calls, and what screens register with; both last as long as the provider. */
export function createConversationHandlers() {
  const connected = new Set<ConnectedHandler>()
  const dataMessage = new Set<DataMessageHandler>()
  const analytics = new Set<AnalyticsHandler>()
  let latestSession: SessionInitializedPayload | undefined
  let calibrationExits: CalibrationExits | undefined

  const events = {
    onConnected(session: SessionInitializedPayload) {
      latestSession = session
      notifyAll(connected, HANDLER_FAILED, session)
    },
    onDataMessage(type: string, data: unknown) {
      notifyAll(dataMessage, HANDLER_FAILED, type, data)
    },
    onAnalyticsEvent(event: string, properties: Record<string, unknown>) {
      notifyAll(analytics, HANDLER_FAILED, event, properties)
    },
  }

  const registry = {
    registerConnectedHandler(handler: ConnectedHandler) {
      const unregister = register(connected, handler)
      if (latestSession) notifyAll([handler], HANDLER_FAILED, latestSession)
      return unregister
    },
    registerDataMessageHandler: (handler: DataMessageHandler) => register(dataMessage, handler),
    registerAnalyticsHandler: (handler: AnalyticsHandler) => register(analytics, handler),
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

const HANDLER_FAILED = '[ConversationProvider] Handler failed'

function register<Handler>(handlers: Set<Handler>, handler: Handler) {
  handlers.add(handler)
  return () => {
    handlers.delete(handler)
  }
}
