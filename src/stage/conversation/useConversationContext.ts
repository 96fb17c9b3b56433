/*
 * Shares one conversation and its handler registry with the components below a provider.
 * Registering returns a function that removes the handler again, so an effect can return it as its
 * cleanup.
 */
import { createContext, use } from 'react'
import type { ConversationApi, ConversationEvents } from '@/voice/ConversationApi'

export type DataMessageHandler = ConversationEvents['onDataMessage']
export type AnalyticsHandler = ConversationEvents['onAnalyticsEvent']

/** What the home's calibration flow does when the screen that confirms the new plan closes. */
export type CalibrationExits = {
  teardown: () => void
  apply: () => void
  resume: () => void
}

type Unregister = () => void

export type ConversationContext = {
  conv: ConversationApi
  registerDataMessageHandler: (handler: DataMessageHandler) => Unregister
  registerAnalyticsHandler: (handler: AnalyticsHandler) => Unregister
  registerCalibrationExit: (exits: CalibrationExits) => Unregister
  /**
   * `kind` is a key of `CalibrationExits`, so a caller asks for `teardown`, `apply` or `resume` by
   * name without holding the functions.
   */
  requestCalibrationExit: (kind: keyof CalibrationExits) => void
}

/**
 * Null marks a missing provider, which the hook below turns into an error.
 */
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
