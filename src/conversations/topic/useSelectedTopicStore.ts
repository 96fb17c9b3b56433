import { create } from 'zustand'
import { onSignedOut } from '@/core/account/useAuth'
import type { LibraryTopic, UserTopic } from '@/core/records/topic'
import { useHandoffProposal } from './useHandoffProposal'

/** What the learner wants to talk about: a topic of the library, or one of their own. */
export type SelectedTopic = { kind: 'library'; topic: LibraryTopic } | { kind: 'user'; topic: UserTopic }

type SelectedTopicState = {
  selected: SelectedTopic | null
  setSelected: (selected: SelectedTopic | null) => void
  clear: () => void
}

export const useSelectedTopicStore = create<SelectedTopicState>()((set) => ({
  selected: null,
  setSelected: (selected) => {
    // The learner's own choice counts more than an older proposal of the tutor.
    if (selected) useHandoffProposal.getState().clear()
    set({ selected })
  },
  clear: () => set({ selected: null }),
}))

// The topic may be the learner's own, and is reported with each talk.
onSignedOut(() => useSelectedTopicStore.getState().clear())
