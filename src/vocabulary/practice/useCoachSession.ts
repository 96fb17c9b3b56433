import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react'
import { AppState } from 'react-native'
import { createPractice } from '@/core/api/conversations'
import { wait, withTimeout } from '@/core/waiting'
import { useOneAtATime } from '@/design/useOneAtATime'
import { onLongAbsence } from '@/platform/longAbsence'
import { checkMicrophonePermission } from '@/voice/checkMicrophonePermission'
import { PRELOADED_SPEECH_TOPIC } from '@/voice/roomMessages'
import type { SpeechCache } from '@/voice/usePlayAudio'
import type { VoiceRoomClient } from '@/voice/VoiceRoomClient'

/** A lost coach is called again up to three times: right after a phone call, the phone may still be offline. */
const REJOIN_ATTEMPTS = 3
const REJOIN_PAUSE_MS = 2000
const TOKEN_TIMEOUT_MS = 20_000

type Options = {
  /** Speech that the coach sends in advance is added to this cache. */
  ttsCache: SpeechCache
  /** Returns true if the practice has left the room on purpose. */
  isOver?: () => boolean
  onMicrophoneDenied: () => void
  /** Called once, if the coach cannot be reached. */
  onFailure: (error: unknown) => void
}

/**
 * Connects the learner to the Vocab Coach in `room`. If the room is lost, joins a new one. During a call or in the
 * background, this waits until the app can use the microphone again.
 */
export function useCoachSession(room: VoiceRoomClient, { ttsCache, isOver, onMicrophoneDenied, onFailure }: Options) {
  const { connect, disconnect, onData, onTextStream, connectionState, disconnectReason, isInterrupted } = room
  const isInBackground = useSyncExternalStore(subscribeToAppState, isAppInBackground)
  const [sessionReady, setSessionReady] = useState(false)
  /** One for the first room. When a coach has been ready, a lost room is worth `REJOIN_ATTEMPTS`. */
  const attemptsLeft = useRef(1)
  /** True when the practice has closed or can't go on. */
  const hasEnded = useRef(false)
  /** The practice can also end while the app is joining a room. */
  const mustStop = () => hasEnded.current || isOver?.()

  async function joinNewRoom() {
    if (attemptsLeft.current === 0) throw new Error('The room was lost before the coach was ready')
    attemptsLeft.current--
    const isAllowed = await checkMicrophonePermission()
    if (mustStop()) return
    if (!isAllowed) {
      hasEnded.current = true
      return onMicrophoneDenied()
    }
    const { token } = await withTimeout(createPractice(), TOKEN_TIMEOUT_MS, 'No token in time')
    if (!mustStop()) await connect(token)
  }

  async function joinWithRetries() {
    try {
      await joinNewRoom()
    } catch (error) {
      if (mustStop()) return
      if (attemptsLeft.current > 0) {
        await wait(REJOIN_PAUSE_MS)
        return joinWithRetries()
      }
      hasEnded.current = true
      onFailure(error)
    }
  }
  const joinOnce = useOneAtATime(joinWithRetries)
  const join = useEffectEvent(() => {
    if (mustStop()) return
    setSessionReady(false)
    void joinOnce()
  })

  useEffect(() => {
    hasEnded.current = false
    const removeMessageListener = onData(({ type }) => {
      if (type !== 'session_initialized') return
      attemptsLeft.current = REJOIN_ATTEMPTS
      setSessionReady(true)
    })
    const removeSpeechListener = onTextStream(PRELOADED_SPEECH_TOPIC, (audio, { text }) => {
      if (audio && text) ttsCache.set(text, audio)
    })
    const removeAbsenceListener = onLongAbsence(() => void disconnect().catch(() => {}))
    return () => {
      hasEnded.current = true
      removeMessageListener()
      removeSpeechListener()
      removeAbsenceListener()
    }
  }, [disconnect, onData, onTextStream, ttsCache])

  // The room reconnects by itself after a short loss. If only the coach has left, it just sets `disconnectReason`.
  const hasRoom = connectionState !== 'disconnected' && disconnectReason === undefined
  const mustJoin = !hasRoom && !isInBackground && !isInterrupted
  useEffect(() => {
    if (mustJoin) join()
  }, [mustJoin])

  return { sessionReady }
}

function subscribeToAppState(listener: () => void) {
  const subscription = AppState.addEventListener('change', listener)
  return () => subscription.remove()
}

const isAppInBackground = () => AppState.currentState === 'background'
