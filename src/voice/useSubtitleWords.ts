import { create } from 'zustand'

/**
 * The words of the tutor's current answer, while the learner wants to read them. A store of their own: they come many
 * times a second, and only what shows them shall be drawn anew.
 */
export const useSubtitleWords = create<{ words: readonly string[] }>()(() => ({ words: [] }))
