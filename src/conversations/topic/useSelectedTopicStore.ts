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

// Clear it on sign-out: it may be the learner's own topic, and all later analytics events would contain its id.
onSignedOut(() => useSelectedTopicStore.getState().clear())
