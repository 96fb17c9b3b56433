import { randomUUID } from 'expo-crypto'
import { useState } from 'react'
import { z } from 'zod'
import { createStore, useStore } from 'zustand'
import { useWebSocket } from '@/voice/useWebSocket'
import { type CustomWord, confirmEntry, fillEntry, removeEntry } from './customWords'
import { readStreamedWord } from './streamedWord'
import { useDictation } from './useDictation'
import { useWordStream } from './useWordStream'

const StartedWordSchema = z.object({ text: z.string(), _tempId: z.string() })
const TempIdSchema = z.object({ _tempId: z.string() })

/** The words that the learner types or says, newest first. The server adds their translations. */
export function useCustomWords() {
  const socket = useWebSocket()
  const { connectionState, getConnectionState, sendMessage, manualReconnect } = socket
  const dictation = useDictation(sendMessage)
  // A store, because `session_initialized` must also send words that have not been rendered yet.
  const [store] = useState(() => createStore<CustomWord[]>(() => []))
  const setEntries = (change: (entries: CustomWord[]) => CustomWord[]) => store.setState(change, true)
  const sendText = (text: string) => sendMessage({ type: 'user_typed_input', data: { text } })

  useWordStream(socket, 'add', {
    on: {
      session_initialized() {
        // The server doesn't know words from before a reconnect. Send those without a translation again.
        setEntries((current) =>
          current
            .filter(({ isRemoved }) => !isRemoved)
            .map((entry) => (entry.vocab ? entry : { ...entry, _tempId: undefined })),
        )
        const untranslated = store.getState().filter(({ vocab }) => !vocab)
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
    entries: useStore(store).filter(({ isRemoved }) => !isRemoved),
    removeEntry: (id: string) => setEntries((current) => removeEntry(current, id)),
    /** Without a connection, `session_initialized` sends the text later. */
    submitText(text: string) {
      setEntries((current) => [{ id: randomUUID(), text }, ...current])
      if (getConnectionState() === 'connected') sendText(text)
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
