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
    let readUntil = 0
    const stopReading = onSubtitleStream((chunk) => {
      if (isInterruptGated(store.getState())) return
      const now = Date.now()
      const arrived = chunk.words.map((text) => {
        const at = Math.max(now, readUntil)
        readUntil = at + text.length * LETTER_MS
        return { text, delay: at - now }
      })
      subtitles.setState((said) => [...said, ...arrived], true)
    })
    // Clear the words when an answer ends. When the next one starts it is too late: its first words may arrive before
    // the phase changes.
    const stopFollowing = store.subscribe((now, before) => {
      if (now.phase === before.phase || now.phase === 'aiResponding') return
      readUntil = 0
      subtitles.setState([], true)
    })
    return () => {
      stopReading()
      stopFollowing()
    }
  }, [onSubtitleStream, store, subtitles])
  return subtitles
}
