import { create } from 'zustand'
import type { ChatProposal } from './useHandoffProposal'

type AwaitedHandoff = { action: ChatProposal['action'] | null }

/** What a screen waits to take over from the free chat. Without one, nobody would look after the changed talk. */
export const useAwaitedHandoff = create<AwaitedHandoff>()(() => ({ action: null }))
