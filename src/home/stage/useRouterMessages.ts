import { useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent, useRef } from 'react'
import {
  ROUTER_COMMANDS,
  ROUTER_EVENTS,
  RouterDoneSchema,
  type RouterProposed,
  RouterProposedSchema,
} from '@/core/records/router'
import { useDeferUntil } from '@/design/useDeferUntil'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import { readMessageData } from '@/voice/readMessageData'
import type { StageTalk, StageTalkKind } from './useStageConversation'

/** What the tutor may propose in one kind of talk. */
export type ProposalIn<Kind> = Extract<RouterProposed, { mode: Kind }>

type Options<Kind> = {
  kind: Kind
  /** The talk is held until a screen has asked the learner. */
  onProposed?: (proposal: ProposalIn<Kind>) => void
  onDone: () => void
}

/**
 * The tutor may propose to change course, or see that the talk has done what it was for. Either waits until the tutor
 * has finished speaking; the latest counts.
 */
export function useRouterMessages<Kind extends StageTalkKind>({ kind, onProposed, onDone }: Options<Kind>) {
  const { conv, clearConversationCache } = useConversationContext()
  const whenListening = useDeferUntil(conv.status === 'LISTENING')
  const isAsking = useRef(false)

  // The screen that asks lets the talk go on when it is left, unless it could not even be shown.
  const goOn = useEffectEvent(() => {
    if (isAsking.current && conv.unpark(true)) conv.sendData(ROUTER_COMMANDS.CANCEL)
    isAsking.current = false
  })
  const isFocused = useIsFocused()
  useEffect(() => {
    if (isFocused) goOn()
  }, [isFocused])

  return (talk: StageTalk, type: string, data: unknown) => {
    if (type === ROUTER_EVENTS.PROPOSED) {
      const proposal = readMessageData(RouterProposedSchema, type, data)
      if (proposal?.mode !== kind) return
      whenListening(() => {
        if (talk.over || !conv.park()) return
        clearConversationCache()
        isAsking.current = true
        onProposed?.(proposal as ProposalIn<Kind>)
      })
    } else if (type === ROUTER_EVENTS.DONE) {
      if (readMessageData(RouterDoneSchema, type, data)?.mode !== kind) return
      talk.isDone = true
      whenListening(() => {
        if (!talk.over) onDone()
      })
    }
  }
}
