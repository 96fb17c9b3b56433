import { useRouter } from 'expo-router'
import { useRef, useState } from 'react'
import { withTiming } from 'react-native-reanimated'
import { captureError } from '@/core/report'
import { useLocalization } from '@/core/texts/useLocalization'
import { withTimeout } from '@/core/waiting'
import type { useTimers } from '@/design/motion/useTimers'
import { closeTranscript } from '@/stage/transcript/useTranscriptMorph'
import type { ConversationCompleteProps } from '@/stage/tutor/ConversationComplete'
import type { TalkMeasure } from '@/voice/measureTalk'
import type { HomeStage } from '../../stage/useHomeStage'
import type { StageLayout } from '../../stage/useStageLayout'
import { settleObjective } from './objectiveSideEffects'
import type { ObjectiveTalk } from './objectiveTalk'

const MAX_LOADING_MS = 15_000
const SUMMARY_DELAY_MS = 5000
/** Maximum time for the tutor to take the shape of four pills, with which the celebration starts. */
const MAX_MORPH_MS = 4000
/** State of the celebration's animation file in which its pause ends. */
const PAUSE_END_STATE = 'pause out'
const HEADER_OUT_AFTER_PAUSE_MS = 600
const COMPLETE_FOOTER_SLIDE_MS = 600

/** Shown during the celebration until the streak and the plan are up to date. */
const CONVERSATION_COMPLETE_SCRIPT_KEYS = [
  'new.conversation.complete.recapProgress',
  'new.conversation.complete.recapWrapping',
] as const

type Options = {
  stage: HomeStage
  layout: StageLayout
  /** Cleared when the conversation closes. */
  timers: ReturnType<typeof useTimers>
  displayName: string
}

/** Runs the end of a completed objective: closes the conversation, plays the celebration, and opens the summary. */
export function useObjectiveCompletion({ stage, layout, timers, displayName }: Options) {
  const { conv, flowRef } = stage
  const router = useRouter()
  const { t } = useLocalization()
  const [completePhase, setCompletePhase] = useState<'none' | 'morph' | 'celebration' | 'header-out'>('none')
  /** Undefined while there is no celebration. Empty if the plan on this device does not contain the objective. */
  const [title, setTitle] = useState<string>()
  /** The conversation being celebrated, until the streak and the plan are up to date. */
  const celebratedTalk = useRef<ObjectiveTalk>(undefined)
  /** Resolves when the streak and the plan are up to date, or after `MAX_LOADING_MS`. */
  const settlement = useRef<Promise<void>>(undefined)

  /** Called when the tutor has the shape and position in which the celebration starts. */
  async function celebrate() {
    const talk = celebratedTalk.current
    if (!talk || talk.isOver) return
    timers.clear()
    setCompletePhase('celebration')
    flowRef.current?.completeConversation()
    layout.footerExitProgress.set(withTiming(1, { duration: COMPLETE_FOOTER_SLIDE_MS }))
    await settlement.current
    if (!talk.isOver) flowRef.current?.finishConversationCompleteLoading()
  }

  function start(talk: ObjectiveTalk, practice: TalkMeasure, objectiveTitle = '') {
    celebratedTalk.current = talk
    setTitle(objectiveTitle)
    conv.beginEnd()
    closeTranscript()
    // Slow requests continue in the background.
    settlement.current = withTimeout(settleObjective(talk, practice), MAX_LOADING_MS, 'timed out').catch((error) =>
      captureError('[new objective] completion side effects failed', error),
    )

    setCompletePhase('morph')
    timers.after(MAX_MORPH_MS, celebrate)
  }

  const celebration: ConversationCompleteProps = {
    recapLines: CONVERSATION_COMPLETE_SCRIPT_KEYS.map((key) => t(key)),
    congratsBody: t('new.conversation.complete.greeting', { name: displayName }).trim(),
    congratsTitle: title && t('new.conversation.complete.objectiveComplete', { title }),
    onStateChange(name) {
      if (name.toLowerCase() === PAUSE_END_STATE) {
        timers.after(HEADER_OUT_AFTER_PAUSE_MS, () => setCompletePhase('header-out'))
      }
    },
    onFinishLoading() {
      const talk = celebratedTalk.current
      celebratedTalk.current = undefined
      if (!talk) return
      timers.after(SUMMARY_DELAY_MS, () =>
        router.push({ pathname: '/new/objective-summary', params: summaryParams(talk) }),
      )
    },
  }

  return {
    view: { completePhase, onPillsInMiddle: celebrate },
    celebration,
    start,
    reset() {
      setCompletePhase('none')
      setTitle(undefined)
      layout.footerExitProgress.set(0)
    },
  }
}

const summaryParams = ({ objectiveId, id, chapterId, newStreak }: ObjectiveTalk) => ({
  objectiveId,
  conversationId: id,
  chapterId,
  newStreak,
})
