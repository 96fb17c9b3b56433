import type { RemoteAudioTrack } from 'livekit-client'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { watchVolume } from '@/platform/sound/trackProcessors'
import type { VoiceRoomClient } from '../room/VoiceRoomClient'
import { type ConversationEvent, type ConversationState, isInterruptGated } from './conversationPhase'
import { createNoiseFilter } from './noiseFilter'

/** Volume from 0 to 1, below which a sound is never speech. */
const MIN_VOLUME = 0.03
/** After this time without a measurement, the room's reports count. */
const MAX_MEASURING_GAP_MS = 2000
const CHECK_INTERVAL_MS = 50
/** A sound ends the learner's turn if this number of checks in a row hear it. A click is shorter. */
const MIN_HEARD_CHECKS = 3
/** The longest time that one check can count as silence. On a busy device, the sound of a longer time may be late. */
const MAX_CHECKED_MS = 200

/** The longest silence between two sentences of an answer. The slow voice of a repetition pauses up to twice as long. */
const MAX_PAUSE_MS = 800
/** After joining a running talk, the longest time until a tutor is heard that is already speaking, or about to. */
const MAX_START_MS = 1000
/** The longest time from the message `audio_generation_complete` until the voice of that answer is heard. */
const MAX_DELAY_MS = 3000
/** The longest time until the tutor answers. After that, it is the learner's turn again. */
const MAX_THINKING_MS = 15_000

type TutorSpeechOptions = {
  livekit: VoiceRoomClient
  state: ConversationState
  /** After a pause, the tutor continues only when its character is ready. */
  isAwaitingCharacter?: boolean
  dispatch: (event: ConversationEvent) => unknown
}

/** Listens to the tutor. Dispatches an event when its voice is heard, and when it has been silent for too long. */
export function useTutorSpeech({ livekit, state, isAwaitingCharacter = false, dispatch }: TutorSpeechOptions) {
  const { agentAudioTrack, isAgentSpeaking, isInterrupted } = livekit
  const [voiceMeter] = useState(createVoiceMeter)
  const report = useEffectEvent((type: 'TUTOR_HEARD' | 'TUTOR_SILENT') => dispatch({ type }))
  /** The learner or the app keeps the tutor silent, so its silence must not end its turn. */
  const isSilenced = isInterruptGated(state) || isAwaitingCharacter || isInterrupted
  const isActive = state.phase !== 'idle' && !isSilenced
  /** The current answer, which may be paused, repeats the last one. */
  const isRepetition = useRef(false)

  useEffect(() => agentAudioTrack && voiceMeter.watch(agentAudioTrack), [agentAudioTrack, voiceMeter])

  useEffect(() => {
    if (state.phase !== 'aiResponding' && state.phase !== 'paused') {
      isRepetition.current = state.phase === 'processing' && state.reason === 'repeat'
    }
    if (!isActive) return
    const maxSilenceMs = getMaxSilence(state, isRepetition.current)
    const minHeardChecks = state.phase === 'listening' ? MIN_HEARD_CHECKS : 1
    let checkedAt = Date.now()
    let silentMs = 0
    let heardChecks = 0
    const timer = setInterval(() => {
      const isHeard = voiceMeter.wasHeardSince(checkedAt) ?? isAgentSpeaking()
      heardChecks = isHeard ? heardChecks + 1 : 0
      silentMs = isHeard ? 0 : silentMs + Math.min(Date.now() - checkedAt, MAX_CHECKED_MS)
      checkedAt = Date.now()
      if (heardChecks >= minHeardChecks) report('TUTOR_HEARD')
      else if (silentMs >= maxSilenceMs) report('TUTOR_SILENT')
    }, CHECK_INTERVAL_MS)
    return () => clearInterval(timer)
  }, [isActive, state, voiceMeter, isAgentSpeaking])
}

/** Returns the time in ms after which a silent tutor's turn is over. */
function getMaxSilence(state: ConversationState, isRepetition: boolean) {
  if (state.phase === 'processing') return state.reason === 'joined' ? MAX_START_MS : MAX_THINKING_MS
  if (state.phase !== 'aiResponding') return Number.POSITIVE_INFINITY
  if (!state.generationComplete) return MAX_THINKING_MS
  if (!state.wasHeard) return MAX_DELAY_MS
  return isRepetition ? 2 * MAX_PAUSE_MS : MAX_PAUSE_MS
}

/**
 * Measures the tutor's voice. The room also reports who speaks, but up to a second late, and not for a short "Sí". After a
 * lost connection, it may go on reporting an old voice. So its reports only count if nothing can be measured.
 */
function createVoiceMeter() {
  let heardAt = 0
  let reportedAt = 0

  return {
    watch(track: RemoteAudioTrack) {
      const isLoud = createNoiseFilter(MIN_VOLUME)
      isLoud(0, Date.now()) // otherwise, a voice that is already speaking would count as noise
      return watchVolume(track, (volume, measuredAt) => {
        if (isLoud(volume, measuredAt)) heardAt = Date.now()
        // Some devices may only measure silence, so don't trust it before a voice was measured.
        if (heardAt > 0) reportedAt = Date.now()
      })
    },
    /** Returns undefined if this device does not measure. */
    wasHeardSince(time: number) {
      return Date.now() - reportedAt < MAX_MEASURING_GAP_MS ? heardAt >= time : undefined
    },
  }
}
