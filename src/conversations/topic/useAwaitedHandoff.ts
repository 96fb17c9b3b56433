import { create } from 'zustand'
import type { ChatProposal } from './useHandoffProposal'

type AwaitedHandoff = { action: ChatProposal['action'] | null }

/**
 * The action that an open confirmation screen waits for. Without one, no screen would continue the lesson or the
 * roleplay, so the conversation has to close.
 */
export const useAwaitedHandoff = create<AwaitedHandoff>()(() => ({ action: null }))
