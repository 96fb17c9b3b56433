import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { onSignedOut } from '@/core/account/useAuth'
import type { ConversationClient } from '@/core/api/conversations'
import { captureError } from '@/core/report'
import type { PracticeToCount } from '@/core/stores/countPractice'
import { useToastStore } from '@/core/stores/useToastStore'
import { useUnfinishedPractice } from '@/core/stores/useUnfinishedPractice'
import { useTimers } from '@/design/useTimers'
import { onPageClosing } from '@/platform/pageClosing'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import { awakeNow } from '@/voice/awakeNow'
import { type Joining, joinConversation } from '@/voice/joinConversation'
import { useLiveTranscriptStore } from '@/voice/useLiveTranscriptStore'
import { useConversationAnalytics } from './useConversationAnalytics'
import type { HomeStage } from './useHomeStage'
import { type ProposalIn, useRouterMessages } from './useRouterMessages'

/** One conversation on the home's stage, from its start until the stage is home again. */
export type StageTalk = {
  /** The conversation's id, once it has been made. May be 0. */
  id?: number
  startedAt: number
  /** The tutor has said that it has done what the talk was for. It may still be speaking. */
  isDone?: true
  /** The stage goes home, or has: whatever comes now is too late. */
  over: boolean
}

/** Why a talk ends: the learner or the tutor has had enough, the tutor has done what it was for, or it never began. */
export type StageTalkEnd = 'closed' | 'done' | 'failed'

export type StageTalkKind = 'session' | 'free_chat' | 'calibration'

type Rules<Talk extends StageTalk, Kind extends StageTalkKind> = {
  kind: Kind
  create: (client: Required<ConversationClient>, talk: Talk) => ReturnType<Joining['create']>
  connect: Joining['connect']
  /** Goes along with every event that is reported. */
  describe: (talk: Talk) => Record<string, string | number | null>
  onMessage?: (talk: Talk, type: string, data: unknown) => void
  /** The tutor would change course, and waits. */
  onProposed?: (proposal: ProposalIn<Kind>) => void
  /** The tutor has left. Without it the stage goes home. */
  onTutorLeft?: (talk: Talk) => void
  /** What the talk counts for if it ends now. */
  getPractice?: (talk: Talk) => PracticeToCount | undefined
  /** Before the stage goes home. */
  onClose: (talk: Talk, end: StageTalkEnd) => void
  onHome?: (talk: Talk) => void
  /** How long what stands on the stage takes to leave, before the tutor sets off. */
  exitMs?: number
}

/** A conversation held on the home's stage. What makes one different from another is in its rules. */
export function useStageConversation<Talk extends StageTalk, Kind extends StageTalkKind>(
  stage: HomeStage,
  rules: Rules<Talk, Kind>,
) {
  const { kind } = rules
  const { conv } = stage
  const { clearConversationCache, registerDataMessageHandler } = useConversationContext()
  /** What comes late for an earlier talk finds that one over, and stops. */
  const current = useRef<Talk>(undefined)
  const [phase, setPhase] = useState<'none' | 'running' | 'ending'>('none')
  const timers = useTimers()

  const running = () => (current.current?.over ? undefined : current.current)
  const report = useConversationAnalytics(kind, () => {
    const talk = running()
    return talk && rules.describe(talk)
  })

  function forget() {
    if (current.current) current.current.over = true
    current.current = undefined
    setPhase('none')
  }

  function leave(talk: Talk) {
    // The way home begins with the tutor as it stands in the talk.
    const home = stage.goHome()
    conv.beginEnd()
    void home.then(() => {
      forget()
      conv.endAtOnce()
      rules.onHome?.(talk)
    })
  }

  function finish(end: StageTalkEnd) {
    const talk = running()
    if (!talk) return
    rules.onClose(talk, end === 'closed' && talk.isDone ? 'done' : end)
    talk.over = true
    setPhase('ending')
    if (rules.exitMs) timers.after(rules.exitMs, () => leave(talk))
    else leave(talk)
  }

  const close = () => finish('closed')

  async function join(talk: Talk) {
    try {
      await joinConversation(conv, {
        create: (client) => rules.create(client, talk),
        connect: rules.connect,
        onCreated(id) {
          talk.id = id
          if (!talk.over) useLiveTranscriptStore.getState().setContext({ conversationId: String(id), mode: kind })
        },
      })
    } catch (error) {
      captureError(`[home] ${kind} could not start`, error)
      if (talk.over) return
      useToastStore.getState().showError('error.conversation.init.message')
      finish('failed')
    }
  }

  /** `enter` leads the stage into the conversation. */
  function begin(details: Omit<Talk, keyof StageTalk>, enter: () => void) {
    // A second tap may come before the first has been rendered.
    if (current.current || stage.phase !== 'home') return
    const talk = { ...details, startedAt: awakeNow(), over: false } as Talk
    current.current = talk
    setPhase('running')
    // An earlier conversation's greeting is not meant for this one.
    clearConversationCache()
    conv.beginConversation()
    enter()
    void join(talk)
  }

  /** Ends the talk at once, and leaves the stage as it is. */
  function end() {
    forget()
    conv.endAtOnce()
  }

  const followRouter = useRouterMessages({ kind, onProposed: rules.onProposed, onDone: () => finish('done') })
  const onMessage = useEffectEvent((type: string, data: unknown) => {
    const talk = running()
    if (!talk) return
    if (type === 'conversation_ended') return rules.onTutorLeft ? rules.onTutorLeft(talk) : close()
    followRouter(talk, type, data)
    rules.onMessage?.(talk, type, data)
  })
  const abandon = useEffectEvent(() => {
    if (current.current) end()
  })
  // A learner who is signed out in the middle of a talk must not be heard any longer.
  useEffect(() => () => abandon(), [])
  const closeInTime = useEffectEvent(close)
  useEffect(() => onPageClosing(() => closeInTime()), [])
  useEffect(() => onSignedOut(() => closeInTime()), [])
  useUnfinishedPractice(() => {
    const talk = running()
    return talk && rules.getPractice?.(talk)
  })
  useEffect(() => registerDataMessageHandler((type, data) => onMessage(type, data)), [registerDataMessageHandler])

  return {
    /** It has the stage. */
    active: phase !== 'none',
    isEnding: phase === 'ending',
    running,
    report,
    begin,
    close,
    end,
    forget,
  }
}
