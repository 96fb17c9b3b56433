import { create } from 'zustand'
import type { ConversationInitialization } from '@/core/records/conversation'

/** The latest created lesson or roleplay. Its room token must not be part of the address, which leaves the app. */
export const useCreatedChat = create<{ chat: ConversationInitialization | null }>(() => ({ chat: null }))
