import { createContext, use } from 'react'
import type { ConversationApi, ConversationEvents } from '@/voice/ConversationApi'

export type ConnectedHandler = NonNullable<ConversationEvents['onConnected']>
export type DataMessageHandler = NonNullable<ConversationEvents['onDataMessage']>
export type AnalyticsHandler = NonNullable<ConversationEvents['onAnalyticsEvent']>

/** How the calibration confirmation hands the conversation back to the home's calibration flow. */
export type CalibrationExits = {
  teardown: () => void
  apply: () => void
  resume: () => void
}

type Unregister = () => void

export type ConversationContext = {
  conv: ConversationApi
  /** Called at once with the latest `session_initialized`, if one is held. */
  registerConnectedHandler: (handler: ConnectedHandler) => Unregister
  registerDataMessageHandler: (handler: DataMessageHandler) => Unregister
  registerAnalyticsHandler: (handler: AnalyticsHandler) => Unregister
  /** Forgets the held `session_initialized`, so that no later screen takes it for its own. */
  clearConversationCache: () => void
  registerCalibrationExit: (exits: CalibrationExits) => Unregister
  requestCalibrationExit: (kind: keyof CalibrationExits) => void
}

export const ConversationContextValue = createContext<ConversationContext | null>(null)

export function useConversationContext() {
  const context = use(ConversationContextValue)
  if (!context) {
    throw new Error(
      'useConversationContext must be used inside <ConversationProvider>. Make sure the consuming screen lives under src/routes/new/.',
    )
  }
  return context
}
