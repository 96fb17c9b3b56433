import { useEffect } from 'react'
import { usePracticeSessionStore } from '../usePracticeSessionStore'
import type { VocabPracticeController } from '../useVocabPracticeController'

/** Lets the cards, the footer and the results follow the practice, as long as it runs. */
export function useShowController(controller: VocabPracticeController) {
  useEffect(() => usePracticeSessionStore.setState({ controller }), [controller])
  useEffect(() => () => usePracticeSessionStore.setState({ controller: null }), [])
}
