import { useEffect, useEffectEvent, useRef } from 'react'
import { onReturnToApp } from '@/core/onReturnToApp'
import { captureWarning } from '@/core/report'
import { withTimeout } from '@/core/waiting'
import type { TokenFetcher } from '../ConversationApi'
import type { ConversationStore } from '../conversationStore'
import type { VoiceRoomClient } from '../VoiceRoomClient'
import type { RoomEntrance } from './roomEntrance'

const WAIT_MS = 15_000

type ReconnectOptions = {
  store: ConversationStore
  livekit: VoiceRoomClient
  entrance: RoomEntrance
  /** The most that a whole rejoin may take. */
  longestMs?: number
  onFailure?: (error: unknown) => void
}

const warn = (error: unknown) => captureWarning('[useConversation] reconnect failed', error)

/**
 * Shows a lost room in the phase, and joins a fresh one for the same conversation where the room's
 * own retries do not help. Does nothing until it is armed with a source of tokens.
 */
export function useConversationReconnect({ store, livekit, entrance, longestMs, onFailure = warn }: ReconnectOptions) {
  const { connectionState, disconnectReason, waitForRemoteParticipant } = livekit
  const fetcher = useRef<TokenFetcher | undefined>(undefined)
  /** The rejoin under way. It stops once it is no longer the one held here. */
  const rejoin = useRef<symbol | undefined>(undefined)

  function armReconnect(fetchToken: TokenFetcher | undefined) {
    fetcher.current = fetchToken
    rejoin.current = undefined
  }

  async function joinAnew(fetchToken: TokenFetcher, isOver: () => boolean) {
    await entrance.leave()
    if (isOver()) return
    const token = await withTimeout(fetchToken(), WAIT_MS, 'reconnect token fetch timed out')
    if (isOver()) return
    await withTimeout(entrance.join(token), WAIT_MS, 'reconnect dial timed out')
    if (isOver()) void entrance.leave()
    else await withTimeout(waitForRemoteParticipant(), WAIT_MS, 'agent did not rejoin')
  }

  function joinInTime(fetchToken: TokenFetcher, isOver: () => boolean) {
    const joined = joinAnew(fetchToken, isOver)
    return longestMs === undefined ? joined : withTimeout(joined, longestMs, 'rejoin timed out')
  }

  async function retryReconnect() {
    const fetchToken = fetcher.current
    if (!fetchToken || rejoin.current || store.getState().phase === 'idle') return
    const mine = Symbol('rejoin')
    const isOver = () => rejoin.current !== mine
    rejoin.current = mine
    store.dispatch({ type: 'CONNECTION_LOST' })
    try {
      await joinInTime(fetchToken, isOver)
      if (!isOver()) store.dispatch({ type: 'RECONNECTED' })
    } catch (error) {
      if (isOver()) return
      onFailure(error)
      store.dispatch({ type: 'RECONNECT_FAILED' })
    }
    if (!isOver()) rejoin.current = undefined
  }

  function followRoom() {
    const { phase } = store.getState()
    if (!fetcher.current || rejoin.current || phase === 'idle') return
    // Before the tutor has greeted only the end of the room counts, and not while it is still being joined.
    if (phase === 'connecting' && (!disconnectReason || entrance.isJoining())) return
    if (disconnectReason === 'ROOM_DELETED') {
      void retryReconnect()
    } else if (disconnectReason) {
      store.dispatch({ type: 'CONNECTION_LOST' })
      store.dispatch({ type: 'RECONNECT_FAILED' })
    } else if (connectionState === 'connected') {
      store.dispatch({ type: 'RECONNECTED' })
    } else if (connectionState !== 'connecting') {
      store.dispatch({ type: 'CONNECTION_LOST' })
    }
  }
  useEffect(followRoom, [connectionState, disconnectReason])

  const retry = useEffectEvent(retryReconnect)
  useEffect(() => {
    return onReturnToApp(() => {
      const { phase } = store.getState()
      if (phase === 'reconnecting' || phase === 'connectFailed') void retry()
    })
  }, [store])

  return { armReconnect, disarmReconnect: () => armReconnect(undefined), retryReconnect }
}
