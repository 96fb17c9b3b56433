import { create } from 'zustand'
import type { ConversationInitialization } from '@/core/records/conversation'

/**
 * Passes the last created lesson or roleplay to `Chat`, with its room token. The token must not be in the URL, which
 * ends up in histories and logs.
 */
export const useCreatedChat = create<{ chat: ConversationInitialization | null }>(() => ({ chat: null }))
