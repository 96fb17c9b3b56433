import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { ConversationClient } from '@/core/api/conversations'
import { captureError } from '@/core/report'
import { useToastStore } from '@/core/stores/useToastStore'
import { useTimers } from '@/design/motion/useTimers'
import { useDataMessageHandler } from '@/stage/conversation/useDataMessageHandler'
import { type Joining, joinConversation } from '@/voice/joinConversation'
import type { StageTalk, StageTalkKind } from './StageTalk'
import { useConversationAnalytics } from './useConversationAnalytics'
import type { HomeStage } from './useHomeStage'
import { type ProposalIn, useTutorDecisions } from './useTutorDecisions'

/**
 * "closed": the learner or the tutor ended the conversation. "done": it reached its purpose. "failed": it could not
 * start.
 */
export type StageTalkOutcome = 'closed' | 'done' | 'failed'

type Rules<Talk extends StageTalk, Kind extends StageTalkKind> = {
  kind: Kind
  create: (client: Required<ConversationClient>, talk: Talk) => ReturnType<Joining['create']>
  connect: Joining['connect']
  /** The result is added to every analytics event. */
  getAnalyticsProperties: (talk: Talk) => Record<string, string | number | null>
  onMessage?: (talk: Talk, type: string, data: unknown) => void
  /** The tutor proposes something else. The conversation is paused until the learner has answered. */
  onProposed?: (proposal: ProposalIn<Kind>) => void
  /** The tutor has left. Without this function, the conversation closes. */
  onTutorLeft?: (talk: Talk) => void
  /** Called before the stage returns home. */
  onClose: (talk: Talk, outcome: StageTalkOutcome) => void
  onHome?: (talk: Talk) => void
  /** Delay in ms before the tutor moves, so that other elements can disappear first. */
  exitMs?: number
}

/** Runs a conversation on the home. `rules` holds what differs between the kinds of conversation. */
export function useStageConversation<Talk extends StageTalk, Kind extends StageTalkKind>(
  stage: HomeStage,
  rules: Rules<Talk, Kind>,
) {
  const { kind } = rules
  const { conv } = stage
  /** Asynchronous code keeps the object of its own conversation, and stops if `isOver` is true. */
  const currentTalk = useRef<Talk>(undefined)
  const [phase, setPhase] = useState<'none' | 'running' | 'ending'>('none')
  const timers = useTimers()

  const getRunningTalk = () => (currentTalk.current?.isOver ? undefined : currentTalk.current)
  const report = useConversationAnalytics(kind, () => {
    const talk = getRunningTalk()
    return talk && rules.getAnalyticsProperties(talk)
  })

  function clearTalk() {
    if (currentTalk.current) currentTalk.current.isOver = true
    currentTalk.current = undefined
    setPhase('none')
  }

  function returnHome(talk: Talk) {
    // Call this before `beginEnd`, which resets the tutor's pose: the animation starts from the present pose.
    const home = stage.goHome()
    conv.beginEnd()
    void home.then(() => {
      clearTalk()
      conv.endAndLeaveRoom()
      rules.onHome?.(talk)
    })
  }

  function finish(outcome: StageTalkOutcome) {
    const talk = getRunningTalk()
    if (!talk) return
    rules.onClose(talk, outcome === 'closed' && talk.isDone ? 'done' : outcome)
    talk.isOver = true
    setPhase('ending')
    if (rules.exitMs) timers.after(rules.exitMs, () => returnHome(talk))
    else returnHome(talk)
  }

  const close = () => finish('closed')

  async function join(talk: Talk) {
    try {
      await joinConversation(conv, {
        mode: kind,
        create: (client) => rules.create(client, talk),
        connect: rules.connect,
        onCreated(id) {
          talk.id = id
        },
      })
    } catch (error) {
      captureError(`[home] ${kind} could not start`, error)
      if (talk.isOver) return
      useToastStore.getState().showError('error.conversation.init.message')
      finish('failed')
    }
  }

  /** `enterStage` moves the stage into the conversation. */
  function begin(details: Omit<Talk, keyof StageTalk>, enterStage: () => void) {
    // A second tap can arrive before the first one has caused a render.
    if (currentTalk.current || stage.phase !== 'home') return
    const talk = { ...details, isOver: false } as Talk
    currentTalk.current = talk
    setPhase('running')
    conv.beginConversation()
    enterStage()
    void join(talk)
  }

  /** Ends the conversation at once, without moving the stage. */
  function endInPlace() {
    clearTalk()
    conv.endAndLeaveRoom()
  }

  const handleTutorDecision = useTutorDecisions({ kind, onProposed: rules.onProposed, onDone: () => finish('done') })
  useDataMessageHandler((type, data) => {
    const talk = getRunningTalk()
    if (!talk) return
    if (type === 'conversation_ended') return rules.onTutorLeft ? rules.onTutorLeft(talk) : close()
    handleTutorDecision(talk, type, data)
    rules.onMessage?.(talk, type, data)
  })
  const endIfRunning = useEffectEvent(() => {
    if (currentTalk.current) endInPlace()
  })
  useEffect(() => () => endIfRunning(), []) // the microphone must not stay open

  return {
    /** True from the start of the conversation until the stage is home again. */
    active: phase !== 'none',
    isEnding: phase === 'ending',
    getRunningTalk,
    report,
    begin,
    close,
    endInPlace,
    clearTalk,
  }
}
