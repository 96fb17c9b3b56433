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
  /** Time limit for a whole rejoin. */
  longestMs?: number
  onFailure?: (error: unknown) => void
}

const warn = (error: unknown) => captureWarning('[useConversation] reconnect failed', error)

/**
 * Updates the phase when the room is lost. If the room was deleted, the app returns or `retryReconnect` is called,
 * joins a new room for the same conversation. Does nothing until `armReconnect` is called.
 */
export function useConversationReconnect({ store, livekit, entrance, longestMs, onFailure = warn }: ReconnectOptions) {
  const { connectionState, disconnectReason, waitForRemoteParticipant } = livekit
  const fetcher = useRef<TokenFetcher | undefined>(undefined)
  /** Identifies the current rejoin. An older one stops when it notices that this has changed. */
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
    // While connecting, only react to the loss of a room that was already joined.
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
