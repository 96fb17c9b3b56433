import { useEffect, useState } from 'react'
import { useUserPreferencesStore } from '@/core/stores/useUserPreferencesStore'
import { type ConversationState, type ConversationStatus, isInterruptGated } from '../conversationPhase'
import type { ConversationStore } from '../conversationStore'
import type { SubtitleChunk } from '../roomMessages'
import { useSubtitleWordsStore } from '../useSubtitleWordsStore'
import type { VoiceRoomClient } from '../VoiceRoomClient'

type SubtitleOptions = {
  store: ConversationStore
  livekit: VoiceRoomClient
  status: ConversationStatus
}

/** Collects the words of the tutor's answer while subtitles are on. */
export function useConversationSubtitles({ store, livekit, status }: SubtitleOptions) {
  const { onData, onSubtitleStream } = livekit
  const [subtitlesOpen, setSubtitlesOpen] = useState(false)
  const isPreferred = useUserPreferencesStore(({ preferences }) => preferences?.show_subtitles === true)
  const updatePreferences = useUserPreferencesStore((store) => store.updatePreferences)

  useEffect(() => {
    if (!subtitlesOpen) return
    return onSubtitleStream((chunk) => {
      const state = store.getState()
      // Words that arrive just after a pause belong to the paused answer.
      if (isAnswerAwaited(state) || (isInterruptGated(state) && state.phase !== 'paused')) return
      const words = subtitleWordsOf(chunk)
      if (words.length > 0) useSubtitleWordsStore.setState((shown) => ({ words: [...shown.words, ...words] }))
    })
  }, [subtitlesOpen, onSubtitleStream, store])

  // Remove the old words as soon as another answer is awaited. The tutor may also start one without being asked.
  useEffect(() => {
    return store.subscribe((state, previous) => {
      const isUnparked = previous.phase === 'parked' && state.phase === 'aiResponding'
      if (isUnparked || isAnswerAwaited(state)) clearWords()
    })
  }, [store])
  useEffect(() => onData(({ type }) => type === 'ai_response_started' && clearWords()), [onData])

  // Set this during rendering, not in an effect. Otherwise views that are hidden by subtitles would start to fade in.
  const shouldOpen = isPreferred && status === 'AI_RESPONDING'
  const [lastShouldOpen, setLastShouldOpen] = useState(false)
  if (shouldOpen !== lastShouldOpen) {
    setLastShouldOpen(shouldOpen)
    if (shouldOpen) setSubtitlesOpen(true)
  }

  function teardownSubtitles() {
    setSubtitlesOpen(false)
    clearWords()
  }

  function openSubtitles() {
    if (subtitlesOpen) return
    setSubtitlesOpen(true)
    void updatePreferences({ show_subtitles: true })
  }

  function closeSubtitles() {
    if (!subtitlesOpen) return
    teardownSubtitles()
    void updatePreferences({ show_subtitles: false })
  }

  return { subtitlesOpen, openSubtitles, closeSubtitles, teardownSubtitles }
}

/** Returns true if the tutor has to answer, but has not begun. Words that arrive now belong to its last answer. */
const isAnswerAwaited = (state: ConversationState) => state.phase === 'processing' && state.reason !== 'joined'

const clearWords = () => useSubtitleWordsStore.setState({ words: [] })

function subtitleWordsOf({ words }: SubtitleChunk) {
  return words.map((word) => (/^\s+$/.test(word) ? ' ' : word)).filter((word) => word !== '')
}
