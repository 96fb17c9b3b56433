import type { Voice } from '@/core/constants'

export type WordInfoArgs = {
  word: string
  language: string
  voice: Voice
  /** The sentence in which the word was tapped. */
  context?: string
}
