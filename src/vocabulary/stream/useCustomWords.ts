import { useState } from 'react'
import { z } from 'zod'
import { useWebSocket } from '@/voice/useWebSocket'
import { type CustomWord, fillEntry, withoutEntry } from './customWords'
import { readStreamedWord } from './streamedWord'
import { useDictation } from './useDictation'
import { useWordStream } from './useWordStream'

const StartedWordSchema = z.object({ text: z.string(), _tempId: z.string() })
const TempIdSchema = z.object({ _tempId: z.string() })

/** The words that the learner types or says, newest first. The server adds their translations. */
export function useCustomWords() {
  const socket = useWebSocket()
  const { connectionState, sendMessage } = socket
  const dictation = useDictation(sendMessage)
  const [entries, setEntries] = useState<CustomWord[]>([])
  const removeEntry = (id: string) => setEntries((current) => withoutEntry(current, id))

  useWordStream(socket, 'add', {
    on: {
      session_initialized() {
        // After a reconnect, the server no longer knows the unfinished words.
        setEntries((current) => current.filter(({ vocab }) => vocab))
        dictation.resume()
      },
      vocab_started(data) {
        const startedWord = StartedWordSchema.safeParse(data).data
        if (startedWord) setEntries((current) => [startedWord, ...current])
      },
      vocab_stream(data) {
        const word = readStreamedWord(data)
        if (word) return setEntries((current) => fillEntry(current, word))
        const skippedWord = TempIdSchema.safeParse(data).data
        if (skippedWord) removeEntry(skippedWord._tempId)
      },
    },
  })

  return {
    entries,
    removeEntry,
    submitText: (text: string) => sendMessage({ type: 'user_typed_input', data: { text } }),
    dictation,
    isReconnecting: connectionState === 'reconnecting',
  }
}
