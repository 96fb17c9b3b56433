import { create } from 'zustand'

/**
 * The words of the tutor's current answer. They change many times a second, so they have a store of their own: only
 * the components that show them render again.
 */
export const useSubtitleWordsStore = create<{ words: readonly string[] }>()(() => ({ words: [] }))
