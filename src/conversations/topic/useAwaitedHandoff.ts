import { create } from 'zustand'
import type { ChatProposal } from './useHandoffProposal'

type AwaitedHandoff = { action: ChatProposal['action'] | null }

/**
 * Set while a screen waits until a free chat becomes a lesson or a roleplay, which it then continues. Otherwise the
 * free chat has to close.
 */
export const useAwaitedHandoff = create<AwaitedHandoff>()(() => ({ action: null }))
