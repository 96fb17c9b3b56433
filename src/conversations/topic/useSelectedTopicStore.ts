import { create } from 'zustand'
import { onSignedOut } from '@/core/account/useAuth'
import type { LibraryTopic, UserTopic } from '@/core/records/topic'
import { useHandoffProposal } from './useHandoffProposal'

/** A topic from the library, or one of the learner's own. */
export type SelectedTopic = { kind: 'library'; topic: LibraryTopic } | { kind: 'user'; topic: UserTopic }

type SelectedTopicState = {
  selected: SelectedTopic | null
  setSelected: (selected: SelectedTopic | null) => void
  clear: () => void
}

export const useSelectedTopicStore = create<SelectedTopicState>()((set) => ({
  selected: null,
  setSelected: (selected) => {
    // The learner's selection replaces an earlier proposal of the tutor.
    if (selected) useHandoffProposal.getState().clear()
    set({ selected })
  },
  clear: () => set({ selected: null }),
}))

// The selected topic may be the learner's own, and its id is part of later analytics events.
onSignedOut(() => useSelectedTopicStore.getState().clear())
