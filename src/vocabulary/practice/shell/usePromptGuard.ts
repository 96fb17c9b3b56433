import { useEffect, useState } from 'react'
import type { VoiceRoomClient } from '@/voice/VoiceRoomClient'
import { readEvaluationId } from '../engine/createVocabExercise'

/** Maximum wait, in case the message about the end of the prompt never arrives. */
const MAX_PROMPT_MS = 12_000

/**
 * Delays the next prompt until the previous one has ended. A prompt may still be playing after the learner has left
 * its exercise.
 */
export function usePromptGuard({ onData, connectionState }: VoiceRoomClient) {
  /** The evaluation id of the prompt that is playing. */
  const [playingId, setPlayingId] = useState<string | null>(null)
  if (playingId && connectionState !== 'connected') setPlayingId(null) // the room is lost, and the prompt with it
  useEffect(() => {
    if (!playingId) return
    const release = () => setPlayingId(null)
    const timer = setTimeout(release, MAX_PROMPT_MS)
    const stopListening = onData(({ type, data }) => {
      const hasEnded = type === 'prompt_playback_complete' && (readEvaluationId(data) ?? playingId) === playingId
      if (hasEnded || type === 'session_initialized') release() // a new session doesn't know the prompt
    })
    return () => {
      clearTimeout(timer)
      stopListening()
    }
  }, [playingId, onData])
  return { canStartPrompt: playingId === null, onPromptStarted: setPlayingId }
}
