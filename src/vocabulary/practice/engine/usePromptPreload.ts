import { useEffect, useState } from 'react'
import type { VocabExercise } from '@/core/records/vocabulary'
import type { SendData } from '@/voice/room/roomMessages'
import { getExerciseConfig } from '../exercise'

/** The current exercise and the next two. */
const PRELOADED_EXERCISES = 3

/** Asks the server to generate the speech of the next prompts in advance. Requests each text only once. */
export function usePromptPreload(exercises: VocabExercise[] | null, currentIndex: number, sendData?: SendData) {
  const [requested] = useState(() => new Set<string>())
  useEffect(() => {
    if (!exercises || !sendData) return
    const upcoming = exercises
      .slice(currentIndex, currentIndex + PRELOADED_EXERCISES)
      .map((exercise) => ({ type: exercise.type, prompt: getExerciseConfig(exercise).prompt }))
      .filter(({ prompt }) => !requested.has(prompt))
    if (upcoming.length === 0) return
    const prompts = upcoming.map(({ prompt }) => prompt)
    for (const prompt of prompts) requested.add(prompt)
    // The card can play a sentence to repeat again, so the app needs its audio too.
    const cacheForClient = upcoming.filter(({ type }) => type === 'repeat').map(({ prompt }) => prompt)
    sendData('preload_tts', { prompts, cacheForClient })
  }, [exercises, currentIndex, sendData, requested])
}
