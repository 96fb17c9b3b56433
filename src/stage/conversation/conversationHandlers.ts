import { createListeners } from '@/core/listeners'
import type { AnalyticsHandler, CalibrationExits, DataMessageHandler } from './useConversationContext'

const HANDLER_FAILED = '[ConversationProvider] Handler failed'

/**
 * Creates the callbacks for the conversation engine (`events`), and the functions with which screens subscribe to
 * them (`registry`).
 */
export function createConversationHandlers() {
  const dataMessage = createListeners<Parameters<DataMessageHandler>>(HANDLER_FAILED)
  const analytics = createListeners<Parameters<AnalyticsHandler>>(HANDLER_FAILED)
  let calibrationExits: CalibrationExits | undefined

  const events = {
    onDataMessage: dataMessage.notify,
    onAnalyticsEvent: analytics.notify,
  }

  const registry = {
    registerDataMessageHandler: dataMessage.subscribe,
    registerAnalyticsHandler: analytics.subscribe,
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
