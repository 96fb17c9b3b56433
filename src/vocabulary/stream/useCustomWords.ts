import { useState } from 'react'
import { z } from 'zod'
import { useWebSocket } from '@/voice/useWebSocket'
import { type CustomWord, fillEntry, withoutEntry } from './customWords'
import { readStreamedWord } from './streamedWord'
import { useDictation } from './useDictation'
import { useWordStream } from './useWordStream'

const AnnouncedSchema = z.object({ text: z.string(), _tempId: z.string() })
const NamedSchema = z.object({ _tempId: z.string() })

/** The words that the learner types or says, newest first. The server adds their translations. */
export function useCustomWords() {
  const socket = useWebSocket()
  const { connectionState, sendMessage } = socket
  const dictation = useDictation(sendMessage)
  const [entries, setEntries] = useState<CustomWord[]>([])
  const remove = (id: string) => setEntries((held) => withoutEntry(held, id))

  useWordStream(socket, 'add', {
    on: {
      session_initialized() {
        // After a reconnect, the server no longer knows the unfinished words.
        setEntries((held) => held.filter(({ vocab }) => vocab))
        dictation.resume()
      },
      vocab_started(data) {
        const announced = AnnouncedSchema.safeParse(data).data
        if (announced) setEntries((held) => [announced, ...held])
      },
      vocab_stream(data) {
        const word = readStreamedWord(data)
        if (word) return setEntries((held) => fillEntry(held, word))
        const named = NamedSchema.safeParse(data).data
        if (named) remove(named._tempId)
      },
    },
  })

  return {
    entries,
    remove,
    type: (text: string) => sendMessage({ type: 'user_typed_input', data: { text } }),
    dictation,
    isReconnecting: connectionState === 'reconnecting',
  }
}
