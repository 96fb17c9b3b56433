import { useEffect } from 'react'
import { useUserPreferencesStore } from '@/core/stores/useUserPreferencesStore'
import type { SubtitleChunk } from '../room/roomMessages'
import type { VoiceRoomClient } from '../room/VoiceRoomClient'
import { type ConversationState, isInterruptGated } from '../turns/conversationPhase'
import type { ConversationStore } from '../turns/conversationStore'
import { useSubtitleWordsStore } from '../tutor/useSubtitleWordsStore'

/** Collects the words of the tutor's answer in `useSubtitleWordsStore`. */
export function useConversationSubtitles(store: ConversationStore, { onData, onSubtitleStream }: VoiceRoomClient) {
  useEffect(() => {
    return onSubtitleStream((chunk) => {
      const state = store.getState()
      // Words that arrive just after a pause belong to the paused answer.
      if (isAnswerAwaited(state) || (isInterruptGated(state) && state.phase !== 'paused')) return
      const words = subtitleWordsOf(chunk)
      if (words.length > 0) useSubtitleWordsStore.setState((shown) => ({ words: [...shown.words, ...words] }))
    })
  }, [onSubtitleStream, store])

  // Remove the old words as soon as another answer is awaited. The tutor may also start one without being asked.
  useEffect(() => {
    return store.subscribe((state, previous) => {
      const isUnparked = previous.phase === 'parked' && state.phase === 'aiResponding'
      if (isUnparked || isAnswerAwaited(state)) clearWords()
    })
  }, [store])
  useEffect(() => onData(({ type }) => type === 'ai_response_started' && clearWords()), [onData])

  const showsSubtitles = useUserPreferencesStore(({ preferences }) => preferences?.show_subtitles === true)
  const updatePreferences = useUserPreferencesStore((store) => store.updatePreferences)
  return {
    showsSubtitles,
    openSubtitles: () => void updatePreferences({ show_subtitles: true }),
    closeSubtitles: () => void updatePreferences({ show_subtitles: false }),
  }
}

/** Returns true if the tutor has to answer, but has not begun. Words that arrive now belong to its last answer. */
const isAnswerAwaited = (state: ConversationState) =>
  state.phase === 'connecting' || (state.phase === 'processing' && state.reason !== 'joined')

const clearWords = () => useSubtitleWordsStore.setState({ words: [] })

function subtitleWordsOf({ words }: SubtitleChunk) {
  return words.map((word) => (/^\s+$/.test(word) ? ' ' : word)).filter((word) => word !== '')
}
