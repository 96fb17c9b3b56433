import { useState } from 'react'
import { useWebSocket } from '@/voice/useWebSocket'
import { hasWord, readStreamedWord, type StreamedWord } from './streamedWord'
import { useWordStream } from './useWordStream'

/**
 * Receives new words about a topic one by one. `stop` ends that and keeps the words received so far. `isComplete` is
 * true after the server has sent all words.
 */
export function useGeneratedWords(topic: string) {
  const socket = useWebSocket()
  const [words, setWords] = useState<StreamedWord[]>([])
  const [isGenerating, setGenerating] = useState(true)
  const [isComplete, setComplete] = useState(false)

  function stop() {
    setGenerating(false)
    socket.disconnect()
  }
  useWordStream(socket, 'generate', {
    params: { topic },
    on: {
      vocab_generation_stream(data) {
        const word = readStreamedWord(data)
        // After a reconnect, the server starts again with the first word.
        if (word) setWords((current) => (hasWord(current, word) ? current : [...current, word]))
      },
      vocab_generation_done() {
        setComplete(true)
        stop()
      },
      reconnect_failed: stop,
    },
  })
  return { words, isGenerating, isComplete, stop }
}
