import { useEffect, useLayoutEffect, useState } from 'react'
import { useUserPreferencesStore } from '@/core/stores/useUserPreferencesStore'
import { type ConversationStatus, isInterruptGated } from '../conversationPhase'
import type { ConversationStore } from '../conversationStore'
import type { SubtitleChunk } from '../roomMessages'
import { useSubtitleWords } from '../useSubtitleWords'
import type { VoiceRoomClient } from '../VoiceRoomClient'

type SubtitleOptions = {
  store: ConversationStore
  livekit: VoiceRoomClient
  status: ConversationStatus
}

/** Collects the words of the tutor's answer while the learner wants to read them. */
export function useConversationSubtitles({ store, livekit, status }: SubtitleOptions) {
  const { onSubtitleStream } = livekit
  const [subtitlesOpen, setSubtitlesOpen] = useState(false)
  const wanted = useUserPreferencesStore(({ preferences }) => preferences?.show_subtitles === true)
  const updatePreferences = useUserPreferencesStore((store) => store.updatePreferences)

  useEffect(() => {
    if (!subtitlesOpen) return
    return onSubtitleStream((chunk) => {
      if (isInterruptGated(store.getState())) return
      const words = subtitleWordsOf(chunk)
      if (words.length > 0) useSubtitleWords.setState((shown) => ({ words: [...shown.words, ...words] }))
    })
  }, [subtitlesOpen, onSubtitleStream, store])

  // Each answer starts without words. A pause keeps the status, and with it the words.
  useLayoutEffect(() => {
    if (status === 'AI_RESPONDING') clearWords()
  }, [status])

  // While drawing, not in an effect: what shows only without subtitles would begin to fade in first.
  const opens = wanted && status === 'AI_RESPONDING'
  const [wasOpening, setWasOpening] = useState(false)
  if (opens !== wasOpening) {
    setWasOpening(opens)
    if (opens) setSubtitlesOpen(true)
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

const clearWords = () => useSubtitleWords.setState({ words: [] })

function subtitleWordsOf({ words }: SubtitleChunk) {
  return words.map((word) => (/^\s+$/.test(word) ? ' ' : word)).filter((word) => word !== '')
}
