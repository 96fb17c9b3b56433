import { useEffect, useEffectEvent, useRef } from 'react'
import { useStore } from 'zustand'
import { onReturnToApp } from '@/core/onReturnToApp'
import { captureWarning } from '@/core/report'
import { withTimeout } from '@/core/waiting'
import { onLongAbsence } from '@/platform/runtime/longAbsence'
import type { TokenFetcher } from '../ConversationApi'
import type { VoiceRoomClient } from '../room/VoiceRoomClient'
import type { ConversationStore } from '../turns/conversationStore'

/** Time limit for joining a new room, and for the tutor's first message in a room that was joined. */
const JOIN_TIMEOUT_MS = 20_000

/**
 * Updates the phase when the room is lost. If the room was deleted, the app returns or `retryReconnect` is called,
 * joins a new room for the same conversation. Does neither until `armReconnect` is called. Always leaves the room when
 * the app has been in the background for a long time.
 */
export function useConversationReconnect(store: ConversationStore, livekit: VoiceRoomClient) {
  const { connectionState, disconnectReason, connect, disconnect, waitForRemoteParticipant } = livekit
  const tokenFetcher = useRef<TokenFetcher | undefined>(undefined)
  /** Identifies the current rejoin. An older one stops when it notices that this has changed. */
  const currentRejoin = useRef<symbol | undefined>(undefined)

  function armReconnect(fetchToken: TokenFetcher | undefined) {
    tokenFetcher.current = fetchToken
    currentRejoin.current = undefined
  }

  async function joinNewRoom(fetchToken: TokenFetcher, isOver: () => boolean) {
    await disconnect()
    if (isOver()) return
    const token = await fetchToken()
    if (isOver()) return
    await connect(token)
    await waitForRemoteParticipant()
  }

  async function retryReconnect() {
    const fetchToken = tokenFetcher.current
    if (!fetchToken || currentRejoin.current || store.getState().phase === 'idle') return
    const thisRejoin = Symbol('rejoin')
    const isOver = () => currentRejoin.current !== thisRejoin
    currentRejoin.current = thisRejoin
    store.dispatch({ type: 'CONNECTION_LOST' })
    try {
      await withTimeout(joinNewRoom(fetchToken, isOver), JOIN_TIMEOUT_MS, 'rejoin timed out')
      if (!isOver()) store.dispatch({ type: 'RECONNECTED' })
    } catch (error) {
      if (isOver()) return
      captureWarning('[useConversation] reconnect failed', error)
      void disconnect() // it may still be joining
      showFailure()
    }
    if (!isOver()) currentRejoin.current = undefined
  }

  function showFailure() {
    store.dispatch({ type: 'CONNECTION_LOST' })
    store.dispatch({ type: 'RECONNECT_FAILED' })
  }

  function updatePhase() {
    const { phase } = store.getState()
    if (!tokenFetcher.current || currentRejoin.current || phase === 'idle') return
    if (phase === 'connecting' && !disconnectReason) return
    if (disconnectReason === 'ROOM_DELETED') {
      void retryReconnect()
    } else if (disconnectReason) {
      showFailure()
    } else if (connectionState === 'connected') {
      store.dispatch({ type: 'RECONNECTED' })
    } else if (connectionState === 'reconnecting' || connectionState === 'signalReconnecting') {
      store.dispatch({ type: 'CONNECTION_LOST' })
    }
  }
  useEffect(updatePhase, [connectionState, disconnectReason])

  const isAwaitingTutor = useStore(store, ({ phase }) => phase === 'connecting') && connectionState === 'connected'
  useEffect(() => {
    if (!isAwaitingTutor) return
    const timeout = setTimeout(showFailure, JOIN_TIMEOUT_MS)
    return () => clearTimeout(timeout)
  }, [isAwaitingTutor])

  const retry = useEffectEvent(retryReconnect)
  useEffect(() => {
    return onReturnToApp(() => {
      const { phase } = store.getState()
      if (phase === 'reconnecting' || phase === 'connectFailed') void retry()
    })
  }, [store])

  const leaveUnusedRoom = useEffectEvent(() => {
    if (connectionState === 'disconnected' || currentRejoin.current) return
    // The phase makes the app join another room when it returns.
    if (tokenFetcher.current) store.dispatch({ type: 'CONNECTION_LOST' })
    void disconnect()
  })
  useEffect(() => onLongAbsence(() => leaveUnusedRoom()), [])

  return { armReconnect, disarmReconnect: () => armReconnect(undefined), retryReconnect }
}
