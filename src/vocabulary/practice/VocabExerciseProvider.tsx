import { createContext, type ReactNode, use, useEffect, useEffectEvent, useState } from 'react'
import { useStore } from 'zustand'
import type { Voice } from '@/core/constants'
import type { VocabExercise } from '@/core/records/vocabulary'
import type { SpeechCache } from '@/voice/usePlayAudio'
import type { VoiceRoomClient } from '@/voice/VoiceRoomClient'
import type { PracticeRounds } from './engine/createPracticeRounds'
import { createVocabExercise } from './engine/createVocabExercise'
import { type ExercisePhase, ExercisePhaseType } from './exercise'

/** Props that `useVocabExercise` returns unchanged. */
type Given = {
  exercise: VocabExercise
  /** False for an exercise that is rendered in advance. It doesn't communicate with the tutor yet. */
  isActive: boolean
  language: string
  voice: Voice
  nextExercise: PracticeRounds['nextExercise']
  livekit: VoiceRoomClient
  ttsCache: SpeechCache
}

type Props = Given & {
  children: ReactNode
  /** True when the tutor is ready in the voice room. */
  sessionReady: boolean
  canStartPrompt?: boolean
  promptStartDelayMs?: number
  onPromptStarted?: (evaluationId: string) => void
  onPlayingChange?: (isPlaying: boolean) => void
}

export type VocabExerciseContext = Given & {
  phase: ExercisePhase
  spokenTokens: string[]
  tryAgain: () => void
  handleGiveUp: () => void
}

const Context = createContext<VocabExerciseContext | null>(null)

/** Runs one exercise with the tutor in the voice room. Give each exercise its own provider by setting a `key`. */
export function VocabExerciseProvider({
  children,
  sessionReady,
  canStartPrompt = true,
  promptStartDelayMs = 0,
  onPromptStarted,
  onPlayingChange,
  ...given
}: Props) {
  const { exercise, isActive, language, livekit } = given
  const [engine] = useState(() => createVocabExercise({ exercise, language, room: livekit }))
  const { phase, spokenTokens } = useStore(engine.store)

  const { onData } = livekit
  useEffect(() => (isActive ? onData(engine.receive) : undefined), [isActive, onData, engine])

  const isWaiting = phase.type === ExercisePhaseType.INITIALIZING
  const mayStart = isWaiting && isActive && sessionReady && canStartPrompt
  const start = useEffectEvent(() => {
    const evaluationId = engine.startPrompt()
    onPromptStarted?.(evaluationId)
  })
  useEffect(() => {
    if (!mayStart) return
    const timer = setTimeout(() => start(), promptStartDelayMs)
    return () => clearTimeout(timer)
  }, [mayStart, promptStartDelayMs])

  const isPlaying = phase.type === ExercisePhaseType.PROMPT_PLAYING
  const reportPlaying = useEffectEvent((playing: boolean) => onPlayingChange?.(playing))
  useEffect(() => {
    if (isActive) reportPlaying(isPlaying)
  }, [isActive, isPlaying])

  const { tryAgain, handleGiveUp } = engine
  return <Context value={{ ...given, phase, spokenTokens, tryAgain, handleGiveUp }}>{children}</Context>
}

export function useVocabExercise() {
  const context = use(Context)
  if (!context) throw new Error('Must use inside VocabExerciseProvider')
  return context
}
