import { randomUUID } from 'expo-crypto'
import { useState } from 'react'
import { z } from 'zod'
import { useStore } from 'zustand'
import { createDoubleTapFilter } from '@/design/createDoubleTapFilter'
import { useWebSocket } from '@/voice/useWebSocket'
import { type CustomWord, confirmEntry, fillEntry, removeEntry } from './customWords'
import { readStreamedWord } from './streamedWord'
import { useDictation } from './useDictation'
import { useWordStream } from './useWordStream'
import type { WordDraft } from './wordDraft'

const StartedWordSchema = z.object({ text: z.string(), _tempId: z.string() })
const TempIdSchema = z.object({ _tempId: z.string() })

/** Lets the learner add their own words to `draft`, by typing or speaking. The server adds their translations. */
export function useCustomWords(draft: WordDraft) {
  const socket = useWebSocket()
  const { connectionState, getConnectionState, sendMessage, manualReconnect } = socket
  const dictation = useDictation(sendMessage)
  const { text, customWords } = useStore(draft)
  const setEntries = (change: (entries: CustomWord[]) => CustomWord[]) =>
    draft.setState((state) => ({ customWords: change(state.customWords) }))
  const sendText = (text: string) => sendMessage({ type: 'user_typed_input', data: { text } })
  const [isSecondTap] = useState(createDoubleTapFilter)

  useWordStream(socket, 'add', {
    on: {
      session_initialized() {
        // The server doesn't know words from before a reconnect. Send those without a translation again.
        setEntries((current) =>
          current
            .filter(({ isRemoved }) => !isRemoved)
            .map((entry) => (entry.vocab ? entry : { ...entry, _tempId: undefined })),
        )
        // Read the store: the newest words may not have been rendered yet.
        const untranslated = draft.getState().customWords.filter(({ vocab }) => !vocab)
        for (const { text } of untranslated.reverse()) sendText(text) // oldest first
        dictation.resume()
      },
      vocab_started(data) {
        const startedWord = StartedWordSchema.safeParse(data).data
        if (startedWord) setEntries((current) => confirmEntry(current, startedWord))
      },
      vocab_stream(data) {
        const word = readStreamedWord(data)
        if (word) return setEntries((current) => fillEntry(current, word))
        const skippedWord = TempIdSchema.safeParse(data).data
        if (skippedWord) setEntries((current) => current.filter(({ _tempId }) => _tempId !== skippedWord._tempId))
      },
    },
  })

  /** Connects again if the app has given up, so that the learner need not wait for a change of the network. */
  function reconnectIfLost() {
    const state = getConnectionState()
    if (state === 'disconnected' || state === 'reconnect_failed') manualReconnect()
  }

  return {
    entries: customWords.filter(({ isRemoved }) => !isRemoved),
    removeEntry(id: string) {
      // After the first tap of a double tap, the next entry is under the finger.
      if (!isSecondTap(id)) setEntries((current) => removeEntry(current, id))
    },
    /** The text in the field. */
    text,
    setText: (typedText: string) => draft.setState({ text: typedText }),
    /** Adds a word and empties the field. Without a connection, `session_initialized` sends the word later. */
    submitText(word: string) {
      draft.setState({ text: '' })
      if (!word.trim()) return
      setEntries((current) => [{ id: randomUUID(), text: word }, ...current])
      if (getConnectionState() === 'connected') sendText(word)
      reconnectIfLost()
    },
    dictation: {
      ...dictation,
      start() {
        reconnectIfLost()
        return dictation.start()
      },
    },
    isReconnecting: connectionState === 'reconnecting',
  }
}
