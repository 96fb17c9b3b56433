/*
 * Joins the voice room once per token, as a chain of attempts that the store's phase keeps apart.
 * An undefined token means waiting, a null one goes straight to the reconnect path, and a string
 * is tried in a first join. A timer started beside the attempt reports a failure if the phase is
 * still 'connecting' after 20 seconds.
 */
import { useEffect, useEffectEvent } from 'react'
import type { ConversationStore } from '@/voice/conversationStore'
import type { RoomJoiner } from '@/voice/engine/roomJoiner'
import type { useConversationReconnect } from '@/voice/engine/useConversationReconnect'
import type { ClassicConversationOptions } from './conversationOptions'

/** How long the agent may take to start the session. */
const START_TIMEOUT_MS = 20_000

type StartOptions = Pick<ClassicConversationOptions, 'token' | 'getReconnectToken'> & {
  store: ConversationStore
  roomJoiner: RoomJoiner
  rejoin: ReturnType<typeof useConversationReconnect>
  onFailure: (context: string, error?: unknown) => void
}

/** Joins the voice room as soon as the conversation has been created. */
export function useConversationStart({ token, getReconnectToken, store, roomJoiner, rejoin, onFailure }: StartOptions) {
  const start = useEffectEvent(async (firstToken: string | null) => {
    // Armed before anything else, because both the retry below and a reconnect during the join
    // need a way to fetch a new token.
    rejoin.armReconnect(async () => (await getReconnectToken()).token)
    const wasTokenLost = firstToken === null
    if (wasTokenLost) return rejoin.retryReconnect()
    try {
      await roomJoiner.join(firstToken)
    } catch (error) {
      // A reconnect may take over while the join is pending. Its outcome then counts, so the
      // rejected first join stays silent.
      const wasReplacedByRetry = store.getState().phase === 'reconnecting'
      if (!wasReplacedByRetry) onFailure('[Conversation] LiveKit initialization failed', error)
    }
  })
  const failIfStillConnecting = useEffectEvent(() => {
    if (store.getState().phase === 'connecting') onFailure('[Conversation] initialization timed out')
  })
  useEffect(() => {
    const isBeingCreated = token === undefined
    if (isBeingCreated) return
    void start(token)
    const timeout = setTimeout(failIfStillConnecting, START_TIMEOUT_MS)
    return () => clearTimeout(timeout)
  }, [token])
}
