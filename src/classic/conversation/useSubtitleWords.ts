import { useEffect, useState } from 'react'
import { createStore } from 'zustand'
import { isInterruptGated } from '@/voice/conversationPhase'
import type { ConversationStore } from '@/voice/conversationStore'
import type { VoiceRoomOperations } from '@/voice/VoiceRoomClient'

/** White space is a word of its own. `delay`: time from the word's arrival until the tutor says it, in ms. */
export type SubtitleWord = { text: string; delay: number }

const LETTER_MS = 25

export type Subtitles = ReturnType<typeof useSubtitleWords>

/** The words of the tutor's current answer. They are kept in a store, so that new words render only the subtitles. */
export function useSubtitleWords({ onSubtitleStream }: VoiceRoomOperations, store: ConversationStore) {
  const [subtitles] = useState(() => createStore<SubtitleWord[]>(() => []))
  useEffect(() => {
    let spokenUntil = 0
    const stopListening = onSubtitleStream((chunk) => {
      if (isInterruptGated(store.getState())) return
      const now = Date.now()
      const newWords = chunk.words.map((text) => {
        const spokenAt = Math.max(now, spokenUntil)
        spokenUntil = spokenAt + text.length * LETTER_MS
        return { text, delay: spokenAt - now }
      })
      subtitles.setState((words) => [...words, ...newWords], true)
    })
    // Clear the words when an answer ends. When the next one starts it is too late: its first words may arrive before
    // the phase changes.
    const stopWatchingPhase = store.subscribe(({ phase }, previous) => {
      if (phase === previous.phase || phase === 'aiResponding') return
      spokenUntil = 0
      subtitles.setState([], true)
    })
    return () => {
      stopListening()
      stopWatchingPhase()
    }
  }, [onSubtitleStream, store, subtitles])
  return subtitles
}
