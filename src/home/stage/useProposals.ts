import { ROUTER_EVENTS, type RouterProposed, RouterProposedSchema } from '@/core/records/router'
import { useDeferUntil } from '@/design/useDeferUntil'
import type { ConversationApi } from '@/voice/ConversationApi'
import { readMessageData } from '@/voice/readMessageData'
import type { StageTalk } from './useStageConversation'

type ProposalOf<Mode> = Extract<RouterProposed, { mode: Mode }>

/**
 * The tutor may propose to change course. That waits until it is the learner's turn, when the talk can be held: then a
 * screen asks the learner. A newer proposal takes the place of one that still waits.
 */
export function useProposals<Talk extends StageTalk, Mode extends RouterProposed['mode']>(
  conv: ConversationApi,
  mode: Mode,
  onProposed: (talk: Talk, proposal: ProposalOf<Mode>) => void,
) {
  const whenListening = useDeferUntil(conv.status === 'LISTENING')

  return (talk: Talk, type: string, data: unknown) => {
    if (type !== ROUTER_EVENTS.PROPOSED) return
    const proposal = readMessageData(RouterProposedSchema, type, data)
    if (proposal?.mode !== mode) return
    whenListening(() => {
      if (!talk.over && conv.park()) onProposed(talk, proposal as ProposalOf<Mode>)
    })
  }
}
