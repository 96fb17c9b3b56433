import { z } from 'zod'
import { useStore } from 'zustand'
import { useWebSocket } from '@/voice/socket/useWebSocket'
import { hasWord, readStreamedWord } from './streamedWord'
import { useDictation } from './useDictation'
import { useWordStream } from './useWordStream'
import type { CustomWord, WordDraft } from './wordDraft'

const StartedWordSchema = z.object({ text: z.string(), _tempId: z.string() })

/**
 * Lets the learner add their own words to `draft`, by typing or speaking. The server confirms each word, and then sends
 * its translation.
 */
export function useCustomWords(draft: WordDraft) {
  const socket = useWebSocket()
  const { connectionState, sendMessage, reconnectIfLost } = socket
  const dictation = useDictation(sendMessage)
  const { text, customWords } = useStore(draft)
  const changeWords = (change: (words: CustomWord[]) => CustomWord[]) =>
    draft.setState((state) => ({ customWords: change(state.customWords) }))
  const removeWord = (id: string) => changeWords((words) => words.filter(({ _tempId }) => _tempId !== id))
  const sendText = (text: string) => sendMessage({ type: 'user_typed_input', data: { text } })

  useWordStream(socket, 'add', {
    session_initialized() {
      // The server has forgotten the words from before a reconnect. Send those without a translation again.
      const untranslated = draft.getState().customWords.filter(({ vocab }) => !vocab)
      changeWords((words) => words.filter(({ vocab }) => vocab))
      for (const { text } of untranslated.reverse()) sendText(text) // oldest first
      dictation.resume()
    },
    vocab_started(data) {
      const word = StartedWordSchema.safeParse(data).data
      if (word) changeWords((words) => [word, ...words])
    },
    vocab_stream(data) {
      const streamed = readStreamedWord(data)
      if (!streamed) return
      const { vocab, _tempId } = streamed
      if (hasWord(draft.getState().customWords, streamed)) removeWord(_tempId)
      else changeWords((words) => words.map((word) => (word._tempId === _tempId ? { ...word, vocab } : word)))
    },
  })

  return {
    words: customWords,
    removeWord,
    /** The text in the field. */
    text,
    setText: (typedText: string) => draft.setState({ text: typedText }),
    /** Sends a word to the server and empties the field. Without a connection, it connects again first. */
    submitText(word: string) {
      draft.setState({ text: '' })
      if (!word.trim()) return
      sendText(word)
      reconnectIfLost()
    },
    dictation,
    isReconnecting: connectionState === 'reconnecting',
  }
}
