import { useEffect, useState } from 'react'
import { isInterruptGated } from '@/voice/conversationPhase'
import type { ConversationStore } from '@/voice/conversationStore'
import type { VoiceRoomOperations } from '@/voice/VoiceRoomClient'

/** White space is a word of its own. `delay`: from its arrival until it is read out. */
export type SubtitleWord = { text: string; delay: number }

const LETTER_MS = 25

/** What the tutor has said so far in its turn. */
export function useSubtitleWords({ onSubtitleStream }: VoiceRoomOperations, store: ConversationStore) {
  const [words, setWords] = useState<SubtitleWord[]>([])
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
      setWords((said) => [...said, ...arrived])
    })
    // The next turn's first words may come before its start is told, so they are cleared when the last one ends.
    const stopFollowing = store.subscribe((now, before) => {
      if (now.phase === before.phase || now.phase === 'aiResponding') return
      readUntil = 0
      setWords([])
    })
    return () => {
      stopReading()
      stopFollowing()
    }
  }, [onSubtitleStream, store])
  return words
}
