import { useState } from 'react'
import { useStore } from 'zustand'
import { toggled } from '@/core/toggled'
import { useWebSocket } from '@/voice/socket/useWebSocket'
import { hasWord, readStreamedWord, type StreamedWord } from './streamedWord'
import { useWordStream } from './useWordStream'
import type { WordDraft } from './wordDraft'

/**
 * Receives new words about a topic one by one, and lets the learner select some of them for `draft`. `stop` keeps the
 * words received so far. `isComplete` is true after the server has sent all words.
 */
export function useGeneratedWords(topic: string, draft: WordDraft) {
  const socket = useWebSocket()
  const selectedWords = useStore(draft, (state) => state.selectedWords)
  // The list begins with the words that the learner had selected before going back.
  const [words, setWords] = useState(selectedWords)
  const [isGenerating, setGenerating] = useState(true)
  const [isComplete, setComplete] = useState(false)

  function stop() {
    setGenerating(false)
    socket.disconnect()
  }
  const handlers = {
    vocab_generation_stream(data: unknown) {
      const word = readStreamedWord(data)
      // After a reconnect, the server starts again with the first word.
      if (word) setWords((current) => (hasWord(current, word) ? current : [...current, word]))
    },
    vocab_generation_done() {
      setComplete(true)
      stop()
    },
    reconnect_failed: stop,
  }
  useWordStream(socket, 'generate', handlers, { topic })
  return {
    words,
    isGenerating,
    isComplete,
    stop,
    selectedWords: words.filter((word) => selectedWords.includes(word)),
    select: (selection: StreamedWord[]) => draft.setState({ selectedWords: selection }),
    toggle: (word: StreamedWord) => draft.setState((state) => ({ selectedWords: toggled(state.selectedWords, word) })),
  }
}
