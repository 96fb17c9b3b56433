import { useEffect, useState } from 'react'
import type { VoiceRoomClient } from '@/voice/VoiceRoomClient'
import { readEvaluationId } from '../engine/createVocabExercise'

/** Maximum wait, in case the message about the end of the prompt never arrives. */
const LONGEST_PROMPT_MS = 12_000

/**
 * Delays the next prompt until the previous one has ended. A prompt may still be playing after the learner has left
 * its exercise.
 */
export function usePromptGuard({ onData }: VoiceRoomClient) {
  /** The evaluation id of the prompt that is playing. */
  const [playing, setPlaying] = useState<string | null>(null)
  useEffect(() => {
    if (!playing) return
    const release = () => setPlaying(null)
    const timer = setTimeout(release, LONGEST_PROMPT_MS)
    const stopListening = onData(({ type, data }) => {
      if (type === 'prompt_playback_complete' && (readEvaluationId(data) ?? playing) === playing) release()
    })
    return () => {
      clearTimeout(timer)
      stopListening()
    }
  }, [playing, onData])
  return { canStartPrompt: playing === null, onPromptStarted: setPlaying }
}
