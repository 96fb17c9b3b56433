import { ROUTER_EVENTS, RouterDoneSchema, type RouterProposed, RouterProposedSchema } from '@/core/records/router'
import { useDeferUntil } from '@/design/motion/useDeferUntil'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import { readMessageData } from '@/voice/room/readMessageData'
import type { StageTalk, StageTalkKind } from './StageTalk'

/** What the tutor can propose in this kind of conversation. */
export type ProposalIn<Kind> = Extract<RouterProposed, { mode: Kind }>

type Options<Kind> = {
  kind: Kind
  /** The conversation is paused until the learner has answered. */
  onProposed?: (proposal: ProposalIn<Kind>) => void
  onDone: () => void
}

/**
 * Returns a handler for messages in which the tutor proposes another activity, or reports that the conversation has
 * reached its purpose. It reacts when the tutor has finished speaking, and only to the latest message.
 */
export function useTutorDecisions<Kind extends StageTalkKind>({ kind, onProposed, onDone }: Options<Kind>) {
  const { conv } = useConversationContext()
  const whenListening = useDeferUntil(conv.status === 'LISTENING')

  return (talk: StageTalk, type: string, data: unknown) => {
    if (type === ROUTER_EVENTS.PROPOSED) {
      const proposal = readMessageData(RouterProposedSchema, type, data)
      if (proposal?.mode !== kind) return
      whenListening(() => {
        if (!talk.isOver && conv.park()) onProposed?.(proposal as ProposalIn<Kind>)
      })
    } else if (type === ROUTER_EVENTS.DONE) {
      if (readMessageData(RouterDoneSchema, type, data)?.mode !== kind) return
      talk.isDone = true
      whenListening(() => {
        if (!talk.isOver) onDone()
      })
    }
  }
}
