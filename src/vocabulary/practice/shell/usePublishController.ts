import { useEffect } from 'react'
import { usePracticeSessionStore } from '../usePracticeSessionStore'
import type { VocabPracticeController } from '../useVocabPracticeController'

/** Copies the state of the running practice to the store, where the cards, the footer and the results read it. */
export function usePublishController(controller: VocabPracticeController) {
  useEffect(() => usePracticeSessionStore.setState({ controller }), [controller])
  useEffect(() => () => usePracticeSessionStore.setState({ controller: null }), [])
}
