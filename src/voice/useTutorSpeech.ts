import type { RemoteAudioTrack } from 'livekit-client'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { watchVolume } from '@/platform/trackProcessors'
import { type ConversationEvent, type ConversationState, getHeldState } from './conversationPhase'
import type { VoiceRoomClient } from './VoiceRoomClient'

/** Volume from 0 to 1, above which a sound is speech. */
const MIN_VOLUME = 0.03
/** The longest silence between two sentences of an answer. */
const LONGEST_PAUSE_MS = 800
/** The longest time from the message that all of an answer was generated until its voice is heard. */
const LONGEST_DELAY_MS = 3000
/** The longest time until the tutor answers. It never does if the learner has only coughed, for example. */
const LONGEST_THINKING_MS = 15_000
/** After this time without a measurement, the room's reports count. */
const LONGEST_MEASURING_GAP_MS = 2000
const CHECK_INTERVAL_MS = 50

type TutorSpeechOptions = {
  livekit: VoiceRoomClient
  state: ConversationState
  /** After a pause, the tutor continues only when its character is ready. */
  isAwaitingCharacter?: boolean
  dispatch: (event: ConversationEvent) => unknown
}

/** Dispatches an event when the tutor is heard, and when its turn is over. Returns whether the tutor is heard. */
export function useTutorSpeech({ livekit, state, isAwaitingCharacter = false, dispatch }: TutorSpeechOptions) {
  // While the app itself silences the tutor, a silence does not end its turn.
  const isSilenced =
    state.phase === 'idle' || getHeldState(state) !== undefined || isAwaitingCharacter || livekit.isInterrupted
  const isHeard = useIsHeard(isSilenced ? undefined : livekit.agentAudioTrack, livekit.isAgentSpeaking)
  const longestSilenceMs = isHeard || isSilenced ? undefined : getLongestSilence(state)
  const report = useEffectEvent(dispatch)

  useEffect(() => {
    if (isHeard) report({ type: 'TUTOR_HEARD' })
  }, [isHeard, state])

  useEffect(() => {
    if (longestSilenceMs === undefined) return
    const endTurn = () => report({ type: 'TUTOR_SILENT' })
    if (longestSilenceMs === 0) return void endTurn()
    const timer = setTimeout(endTurn, longestSilenceMs)
    return () => clearTimeout(timer)
  }, [longestSilenceMs])

  return isHeard
}

/** Returns the time in ms after which a silent tutor's turn is over. Undefined: no limit. */
function getLongestSilence(state: ConversationState) {
  if (state.phase === 'aiResponding' && state.generationComplete) return state.wasHeard ? 0 : LONGEST_DELAY_MS
  return state.phase === 'aiResponding' || state.phase === 'processing' ? LONGEST_THINKING_MS : undefined
}

/**
 * Measures the tutor's voice. The room also reports who speaks, but up to a second late, and it misses a short "Sí".
 * After a lost connection, it may report an old voice for ever. So its reports only count on devices where the app
 * cannot measure: they measure nothing, or only silence.
 */
function useIsHeard(track: RemoteAudioTrack | undefined, isAgentSpeaking: VoiceRoomClient['isAgentSpeaking']) {
  const [isHeard, setIsHeard] = useState(false)
  const measuredAt = useRef(Number.NEGATIVE_INFINITY)

  useEffect(() => {
    if (!track) return
    let heardAt = Number.NEGATIVE_INFINITY
    const stopMeasuring = watchVolume(track, (volume) => {
      const now = Date.now()
      const isVoice = volume > MIN_VOLUME
      if (isVoice) heardAt = now
      // A measured silence only counts once a voice was measured.
      if (isVoice || measuredAt.current > 0) measuredAt.current = now
    })
    const timer = setInterval(() => {
      const now = Date.now()
      const isMeasured = now - measuredAt.current < LONGEST_MEASURING_GAP_MS
      if (!isMeasured && isAgentSpeaking()) heardAt = now
      setIsHeard(now - heardAt < LONGEST_PAUSE_MS)
    }, CHECK_INTERVAL_MS)
    return () => {
      stopMeasuring()
      clearInterval(timer)
      setIsHeard(false)
    }
  }, [track, isAgentSpeaking])

  return isHeard
}
