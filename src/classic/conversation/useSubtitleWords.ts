import { useEffect, useState } from 'react'
import { createStore } from 'zustand'
import { isInterruptGated } from '@/voice/conversationPhase'
import type { ConversationStore } from '@/voice/conversationStore'
import type { VoiceRoomOperations } from '@/voice/VoiceRoomClient'

/** White space is a word of its own. `delay`: from its arrival until it is read out. */
export type SubtitleWord = { text: string; delay: number }

const LETTER_MS = 25

export type Subtitles = ReturnType<typeof useSubtitleWords>

/** What the tutor has said so far in its turn. In a store, so that new words draw nothing but themselves. */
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
    // The next turn's first words may come before its start is told, so they are cleared when the last one ends.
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
