import { useState } from 'react'
import { createWordDraft } from '../stream/wordDraft'

export type Step = 'topic' | 'generated' | 'custom'

/**
 * The steps of the sheet for adding words: the learner enters a topic, and then selects words that are generated for
 * it. Or they add their own words.
 */
export function useAddVocabSteps() {
  const [step, setStep] = useState<Step>('topic')
  const [topic, setTopic] = useState('')
  const [draft, setDraft] = useState(createWordDraft)
  return {
    step,
    setStep,
    topic,
    setTopic,
    draft,
    /** Call this when the sheet has closed, so that it opens again at the first step and without any words. */
    reset() {
      setStep('topic')
      setTopic('')
      setDraft(createWordDraft)
    },
  }
}
