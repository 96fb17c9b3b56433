import { useEffect, useState } from 'react'
import type { VocabExercise } from '@/core/records/vocabulary'
import type { SendData } from '@/voice/roomMessages'
import { getExerciseConfig } from '../exercise'

/** The current exercise and the two after it. */
const WINDOW = 3

/** Lets the tutor prepare its next prompts, so that no exercise waits for its voice. Each text is asked for once. */
export function usePromptPreload(exercises: VocabExercise[] | null, currentIndex: number, sendData?: SendData) {
  const [requested] = useState(() => new Set<string>())
  useEffect(() => {
    if (!exercises || !sendData) return
    const upcoming = exercises
      .slice(currentIndex, currentIndex + WINDOW)
      .map((exercise) => ({ type: exercise.type, prompt: getExerciseConfig(exercise).prompt }))
      .filter(({ prompt }) => !requested.has(prompt))
    if (upcoming.length === 0) return
    const prompts = upcoming.map(({ prompt }) => prompt)
    for (const prompt of prompts) requested.add(prompt)
    // A sentence to repeat can be heard again from the card.
    const cacheForClient = upcoming.filter(({ type }) => type === 'repeat').map(({ prompt }) => prompt)
    sendData('preload_tts', { prompts, cacheForClient })
  }, [exercises, currentIndex, sendData, requested])
}
