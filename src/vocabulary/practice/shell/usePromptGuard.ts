import { useEffect, useState } from 'react'
import type { VoiceRoomClient } from '@/voice/VoiceRoomClient'
import { readEvaluationId } from '../engine/createVocabExercise'

/** The tutor may never say that it has finished. */
const LONGEST_PROMPT_MS = 12_000

/** Holds the next prompt back as long as the last one may still be heard, although its exercise is over. */
export function usePromptGuard({ onData }: VoiceRoomClient) {
  /** The evaluation id of the prompt that is heard. */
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
