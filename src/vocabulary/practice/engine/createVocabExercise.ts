import { randomUUID } from 'expo-crypto'
import { z } from 'zod'
import { createStore } from 'zustand'
import type { VocabExercise } from '@/core/records/vocabulary'
import { getUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { analytics } from '@/platform/services/analytics'
import { triggerHapticNotification } from '@/platform/touch/haptics'
import { interruptPlayback } from '@/voice/playback/audioPlayback'
import { playLocalSoundEffect } from '@/voice/playback/localSounds'
import { readMessageData } from '@/voice/room/readMessageData'
import type { VoiceRoomMessage } from '@/voice/room/roomMessages'
import type { VoiceRoomOperations } from '@/voice/room/VoiceRoomClient'
import { type ExercisePhase, ExercisePhaseType, ExerciseResultType, getExerciseConfig } from '../exercise'

const EvaluationSchema = z.object({ evaluationId: z.string() })
const TokensSchema = z.object({ tokens: z.array(z.string()) })
const ResultSchema = z.object({ result: z.string() })

type ExerciseState = {
  phase: ExercisePhase
  /** The words recognised so far in the learner's answer. */
  spokenTokens: string[]
}

type Room = Pick<VoiceRoomOperations, 'sendData' | 'muteAgentAudio' | 'clearUserAudio'>

/** One spoken exercise: the tutor says its prompt, listens to the learner and grades the answer. */
export function createVocabExercise(exercise: VocabExercise, room: Room) {
  const config = getExerciseConfig(exercise)
  const store = createStore<ExerciseState>(() => ({
    phase: { type: ExercisePhaseType.INITIALIZING },
    spokenTokens: [],
  }))
  /** The id of the latest prompt. Messages about earlier prompts are ignored. */
  let evaluationId: string | undefined

  function setPhase(phase: ExercisePhase) {
    store.setState({ phase })
  }

  function clearAnswer() {
    room.clearUserAudio()
    store.setState({ spokenTokens: [] })
  }

  /** Lets the tutor speak the prompt. Call this whenever the phase is `INITIALIZING`. */
  function startPrompt() {
    evaluationId = randomUUID()
    clearAnswer()
    room.muteAgentAudio(false)
    setPhase({ type: ExercisePhaseType.PROMPT_PLAYING })
    room.sendData('play_prompt', { prompt: config.prompt, evaluationId })
  }

  function handleMessage({ type, data }: VoiceRoomMessage) {
    const id = EvaluationSchema.safeParse(data).data?.evaluationId
    if (!id || id !== evaluationId) return
    switch (type) {
      case 'prompt_playback_complete':
        room.sendData('start_evaluation', { evaluationId: id, ...config })
        return setPhase({ type: ExercisePhaseType.USER_RESPONDING })
      case 'transcript_token_snapshot': {
        const snapshot = readMessageData(TokensSchema, type, data)
        if (snapshot) store.setState({ spokenTokens: snapshot.tokens })
        return
      }
      case 'evaluation_result': {
        const evaluation = readMessageData(ResultSchema, type, data)
        if (evaluation) showResult(evaluation.result)
      }
    }
  }

  function showResult(result: string) {
    analytics.capture('vocab_practice_result', {
      language: getUserActiveLanguage()?.language ?? null,
      vocab_text: exercise.vocab.text,
      prompt: config.prompt,
      target: config.target,
      is_open_ended: config.isOpenEnded ?? false,
      spoken_tokens: store.getState().spokenTokens.join(''),
      result,
    })
    const isCorrect = result === ExerciseResultType.CORRECT
    if (isCorrect) void playLocalSoundEffect(require('@assets/audio/correct_answer.wav'))
    triggerHapticNotification(isCorrect ? 'success' : 'error')
    setPhase({ type: ExercisePhaseType.SHOWING_RESULT, result })
  }

  /** Discards the answer and its result. The prompt is then spoken again. */
  function tryAgain() {
    evaluationId = undefined
    interruptPlayback() // the tutor is about to speak
    room.muteAgentAudio(true)
    room.sendData('clear_audio')
    clearAnswer()
    setPhase({ type: ExercisePhaseType.INITIALIZING })
  }

  /** Asks again if there is no result yet. Call this when the coach may have missed the answer. */
  function restartPrompt() {
    const { type } = store.getState().phase
    if (type === ExercisePhaseType.PROMPT_PLAYING || type === ExercisePhaseType.USER_RESPONDING) tryAgain()
  }

  function handleGiveUp() {
    evaluationId = undefined
    setPhase({ type: ExercisePhaseType.SHOWING_RESULT, result: ExerciseResultType.INCORRECT })
  }

  return { store, startPrompt, handleMessage, restartPrompt, tryAgain, handleGiveUp }
}
