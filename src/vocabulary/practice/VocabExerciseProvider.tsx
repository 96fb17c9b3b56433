/*
 * Connects one exercise engine to the voice room and shares its state through a context. Messages
 * from the room go to the engine, whose store supplies `phase` and `spokenTokens`. Effects
 * translate the connection and the tutor's readiness into calls of `startPrompt` and
 * `restartPrompt`. Components below read the combined state and the engine's actions with
 * `useVocabExercise`.
 */
import { createContext, type ReactNode, use, useEffect, useEffectEvent, useState } from 'react'
import { useStore } from 'zustand'
import type { VocabExercise } from '@/core/records/vocabulary'
import type { VoiceRoomClient } from '@/voice/room/VoiceRoomClient'
import type { PracticeRounds } from './engine/createPracticeRounds'
import { createVocabExercise } from './engine/createVocabExercise'
import { type ExercisePhase, ExercisePhaseType } from './exercise'

/** Props that `useVocabExercise` returns unchanged. */
type SharedProps = {
  exercise: VocabExercise
  nextExercise: PracticeRounds['nextExercise']
  livekit: VoiceRoomClient
}

type Props = SharedProps & {
  children: ReactNode
  /** True when the tutor is ready in the voice room. */
  sessionReady: boolean
  promptStartDelayMs?: number
  onPlayingChange?: (isPlaying: boolean) => void
}

export type VocabExerciseContext = SharedProps & {
  /** False until the tutor has joined the voice room, and while the connection is lost. */
  isTutorReady: boolean
  phase: ExercisePhase
  spokenTokens: string[]
  tryAgain: () => void
  handleGiveUp: () => void
}

const Context = createContext<VocabExerciseContext | null>(null)

/** Runs one exercise with the tutor in the voice room. Give each exercise its own provider by setting a `key`. */
export function VocabExerciseProvider({
  exercise,
  nextExercise,
  livekit,
  children,
  sessionReady,
  promptStartDelayMs = 0,
  onPlayingChange,
}: Props) {
  // Created from the first props only: a later `exercise` or `livekit` doesn't reach the engine.
  // This is why a new exercise needs a new `key`.
  const [engine] = useState(() => createVocabExercise(exercise, livekit))
  const { phase, spokenTokens } = useStore(engine.store)

  const { onData } = livekit
  useEffect(() => onData(engine.handleMessage), [onData, engine])

  const isConnected = livekit.connectionState === 'connected'
  // Runs when the connection is lost, and also on mount if the room isn't connected yet, so
  // `restartPrompt` can be called before a prompt has started.
  useEffect(() => {
    if (!isConnected) engine.restartPrompt()
  }, [isConnected, engine])

  const isTutorReady = isConnected && sessionReady
  const canStart = phase.type === ExercisePhaseType.INITIALIZING && isTutorReady
  // Losing the tutor or leaving the `INITIALIZING` phase during the delay cancels the timer. When
  // `canStart` is true again, the full delay starts over.
  useEffect(() => {
    if (!canStart) return
    const timer = setTimeout(engine.startPrompt, promptStartDelayMs)
    return () => clearTimeout(timer)
  }, [canStart, engine, promptStartDelayMs])

  const isPlaying = phase.type === ExercisePhaseType.PROMPT_PLAYING
  // An effect event calls the latest `onPlayingChange` without being a dependency, so a new
  // callback from the parent doesn't cause another report of the same value. The first report
  // comes on mount.
  const reportPlaying = useEffectEvent((playing: boolean) => onPlayingChange?.(playing))
  useEffect(() => reportPlaying(isPlaying), [isPlaying])

  const { tryAgain, handleGiveUp } = engine
  const sharedProps = { exercise, nextExercise, livekit }
  const state = { isTutorReady, phase, spokenTokens, tryAgain, handleGiveUp }
  return <Context value={{ ...sharedProps, ...state }}>{children}</Context>
}

export function useVocabExercise() {
  const context = use(Context)
  if (!context) throw new Error('Must use inside VocabExerciseProvider')
  return context
}
