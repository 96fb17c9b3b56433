import { useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent, useRef } from 'react'
import { withSpring } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { clearObjectiveResults } from '@/conversations/results/objectiveResults'
import { subscribeObjectiveSummarySheetSettled } from '@/conversations/summary/objectiveSummarySignal'
import { connectSession, createSession } from '@/core/api/conversations'
import type { ActiveChapter, Objective } from '@/core/records/plan'
import { captureError } from '@/core/report'
import { useToastStore } from '@/core/stores/useToastStore'
import { useTimers } from '@/design/useTimers'
import { analytics } from '@/platform/analytics'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import { type BrimoFlowCanvasPhase, CONVERSATION_SPRING } from '@/stage/tutor/BrimoFlowCanvas'
import { joinConversation } from '@/voice/joinConversation'
import { ObjectiveCompleteSchema } from '@/voice/roomMessages'
import { useLiveTranscriptStore } from '@/voice/useLiveTranscriptStore'
import { useCloseToHomeIdle } from '../../stage/useCloseToHomeIdle'
import { useConversationAnalytics } from '../../stage/useConversationAnalytics'
import type { HomeStage } from '../../stage/useHomeStage'
import type { StageLayout } from '../../stage/useStageLayout'
import { followLeftObjective } from './objectiveSideEffects'
import { createObjectiveTalk, type ObjectiveTalk } from './objectiveTalk'
import { useObjectiveCompletion } from './useObjectiveCompletion'

/** Where the start leaves the layout until the tutor has arrived in the conversation. */
const LIFTED_LP = 0.4

type Options = { activeChapter?: ActiveChapter; activeObjective?: Objective }

/** The conversation about the plan's active objective, held on the stage of the home. */
export function useObjectiveFlow(stage: HomeStage, layout: StageLayout, { activeChapter, activeObjective }: Options) {
  const { conv, flowRef, lp, chromeBrimoOpacity } = stage
  /** The conversation that has the stage. What comes late for an earlier one finds that one leaving, and stops. */
  const current = useRef<ObjectiveTalk>(undefined)
  const timers = useTimers()
  const report = useConversationAnalytics('session', () => {
    const talk = current.current
    return talk && talk.stage !== 'leaving' ? { session_id: talk.sessionId ?? null } : undefined
  })

  function reportEnded(talk: ObjectiveTalk, cause: 'objective_complete' | 'user_closed') {
    const duration = Math.max(0, Math.round((Date.now() - talk.startedAt) / 1000))
    const spokenTurns = useLiveTranscriptStore.getState().messages.filter(({ role }) => role === 'user').length
    report('ended', { duration, spoken_turns: spokenTurns, cause })
    return { duration, spokenTurns }
  }
  const completion = useObjectiveCompletion({ stage, layout, timers, current, onBegin: reportEnded })

  const resetToHome = useCloseToHomeIdle(stage, {
    hostKind: 'conversation',
    onBeginClose() {
      const talk = current.current
      if (!talk) return false
      timers.clear()
      conv.beginEnd()
      if (talk.stage === 'completing') {
        // The celebration gives the stage back to the tutor of the conversation, who then goes home.
        flowRef.current?.reset({ snap: true })
        flowRef.current?.enterConversationMode()
        if (talk.objectiveId !== undefined) clearObjectiveResults(talk.objectiveId)
      } else {
        reportEnded(talk, 'user_closed')
        void followLeftObjective(talk.objectiveId)
      }
      talk.stage = 'leaving'
      return true
    },
    onDropPins() {
      conv.setSpeakPromptText(undefined)
      conv.finalizeEndSync()
    },
    onTeardown() {
      current.current = undefined
      void conv.finalizeEndDisconnect()
    },
  })

  async function join(talk: ObjectiveTalk) {
    try {
      await joinConversation(conv, {
        create: createSession,
        connect: connectSession,
        onCreated(id) {
          talk.sessionId = id
          if (talk.stage === 'leaving') return
          useLiveTranscriptStore.getState().setContext({ conversationId: String(id), mode: 'session' })
        },
      })
    } catch (error) {
      captureError('[objective] LiveKit start failed', error)
      if (talk.stage === 'leaving') return
      useToastStore.getState().showError('error.conversation.init.message')
      resetToHome()
    }
  }

  function handleStartObjective() {
    // A second tap may come before the first has been rendered.
    if (current.current || stage.conversationActive) return
    const talk = createObjectiveTalk({ chapterId: activeChapter?.id, objectiveId: activeObjective?.id })
    current.current = talk
    analytics.capture('session_start_initiated', { source: 'home_objective_card' })

    chromeBrimoOpacity.set(0)
    conv.beginConversation()
    flowRef.current?.startConversation()
    conv.setSpeakPromptText(undefined)
    lp.set(0)
    lp.set(withSpring(LIFTED_LP, CONVERSATION_SPRING))
    timers.nextFrame(() => stage.setConversationActive(true))
    void join(talk)
  }

  /** The results cover the home: it can leave the room and tidy up unseen. */
  function resetBehindSummary() {
    const talk = current.current
    if (!talk) return
    talk.stage = 'leaving'
    current.current = undefined
    timers.clear()
    if (talk.objectiveId !== undefined) clearObjectiveResults(talk.objectiveId)
    conv.beginEnd()
    conv.setSpeakPromptText(undefined)
    conv.finalizeEndSync()
    void conv.finalizeEndDisconnect()
    lp.set(0)
    stage.setInConversation(false)
    stage.setConversationActive(false)
    stage.setConversationSettled(false)
    flowRef.current?.reset({ snap: true })
  }

  /** The tutor may finish what it is saying, unless it is gone. */
  function completeOnceHeard() {
    const talk = current.current
    const isHeard = conv.status === 'LISTENING' || conv.status === 'CONNECT_FAILED'
    if (talk?.stage === 'reached' && isHeard) completion.complete(talk, activeObjective?.title)
  }

  function handleDataMessage(type: string, data: unknown) {
    const talk = current.current
    if (!talk || talk.stage === 'leaving') return
    if (type === 'objective_complete') {
      talk.objectiveId = ObjectiveCompleteSchema.parse(data).objective_id ?? talk.objectiveId
      if (talk.stage === 'talking') talk.stage = 'reached'
      completeOnceHeard()
    } else if (type === 'conversation_ended') {
      talk.markEnded()
      if (talk.stage === 'talking') resetToHome()
      // The tutor has left before its turn was over: there is nothing more to wait for.
      else if (talk.stage === 'reached') completion.complete(talk, activeObjective?.title)
    }
  }

  const { registerConnectedHandler, registerDataMessageHandler } = useConversationContext()
  const onDataMessage = useEffectEvent(handleDataMessage)
  const onStatus = useEffectEvent(completeOnceHeard)
  const onSummarySettled = useEffectEvent(resetBehindSummary)
  useEffect(() => registerDataMessageHandler((type, data) => onDataMessage(type, data)), [registerDataMessageHandler])
  useEffect(() => subscribeObjectiveSummarySheetSettled(() => onSummarySettled()), [])
  const isFocused = useIsFocused()
  useEffect(() => {
    // The learner went back before the summary had covered the home.
    if (isFocused && current.current?.stage === 'completing') onSummarySettled()
  }, [isFocused])
  useEffect(() => onStatus(), [conv.status])
  useEffect(
    () =>
      registerConnectedHandler(({ objective_id }) => {
        const talk = current.current
        if (talk && objective_id !== undefined) talk.objectiveId = objective_id
      }),
    [registerConnectedHandler],
  )

  return {
    ...completion,
    handleStartObjective,
    resetToHome,
    /** The tutor can be seen in the conversation view, so the start scene may go. */
    handleChromeBrimoBodyReady() {
      chromeBrimoOpacity.set(1)
      flowRef.current?.finishConversationStartHandoff()
    },
    onCanvasPhaseChange(phase: BrimoFlowCanvasPhase) {
      if (phase === 'conversation-start-settled') {
        stage.setConversationSettled(true)
        const { setInConversation } = stage
        lp.set(
          withSpring(1, CONVERSATION_SPRING, (finished) => {
            if (finished) scheduleOnRN(setInConversation, true)
          }),
        )
      } else if (phase === 'home') {
        chromeBrimoOpacity.set(1)
        completion.reset()
      }
    },
  }
}
