import { useRouter } from 'expo-router'
import { type RefObject, useState } from 'react'
import { withTiming } from 'react-native-reanimated'
import { captureError, captureWarning } from '@/core/report'
import type { useTimers } from '@/design/useTimers'
import { closeTranscript } from '@/stage/transcript/useTranscriptMorph'
import {
  COMPLETE_FOOTER_SLIDE_MS,
  HEADER_OUT_AFTER_PAUSE_MS,
  MORPH_TO_RIVE_MS,
} from '../../stage/conversationConstants'
import type { HomeStage } from '../../stage/useHomeStage'
import type { StageLayout } from '../../stage/useStageLayout'
import { settleObjective } from './objectiveSideEffects'
import type { ObjectiveTalk } from './objectiveTalk'

const LONGEST_LOADING_MS = 15_000
const SUMMARY_DELAY_MS = 5000

type Options = {
  stage: HomeStage
  layout: StageLayout
  /** Dropped when the learner closes the conversation. */
  timers: ReturnType<typeof useTimers>
  current: RefObject<ObjectiveTalk | undefined>
  onBegin: (talk: ObjectiveTalk, cause: 'objective_complete') => { duration: number; spokenTurns: number }
}

/** From the tutor's last word to the summary: the conversation ends, its stage goes, and the tutor celebrates. */
export function useObjectiveCompletion({ stage, layout, timers, current, onBegin }: Options) {
  const { conv, flowRef } = stage
  const router = useRouter()
  const [completePhase, setCompletePhase] = useState<'none' | 'morph' | 'rive' | 'header-out'>('none')
  const [completedObjectiveTitle, setCompletedObjectiveTitle] = useState('')

  function complete(talk: ObjectiveTalk, title = '') {
    talk.stage = 'completing'
    setCompletedObjectiveTitle(title)
    const place = stage.conversationRef.current?.isMorphedToHeader() ? 'header' : 'body'
    const practice = onBegin(talk, 'objective_complete')
    conv.beginEnd()
    conv.setSpeakPromptText(undefined)
    closeTranscript()
    const settled = settleInTime(talk, practice)

    setCompletePhase('morph')
    timers.after(MORPH_TO_RIVE_MS[place], async () => {
      setCompletePhase('rive')
      flowRef.current?.completeConversation()
      layout.completeFooterT.set(withTiming(1, { duration: COMPLETE_FOOTER_SLIDE_MS }))
      await settled
      if (talk.stage !== 'leaving') flowRef.current?.finishConversationCompleteLoading()
    })
  }

  /** Never fails, and never takes longer than the learner should wait; what is late goes on in the background. */
  async function settleInTime(talk: ObjectiveTalk, practice: ReturnType<Options['onBegin']>) {
    const isLate = await Promise.race([
      settleObjective(talk, practice)
        .catch((error) => captureError('[new objective] completion side effects failed', error))
        .then(() => false),
      new Promise<true>((resolve) => setTimeout(resolve, LONGEST_LOADING_MS, true)),
    ])
    if (isLate && talk.stage !== 'leaving') {
      captureWarning('[new objective] completion side effects timed out; releasing loading gate')
    }
  }

  return {
    completePhase,
    completedObjectiveTitle,
    complete,
    handleCompleteStateChange(name: string) {
      if (name.toLowerCase() === 'pause out') {
        timers.after(HEADER_OUT_AFTER_PAUSE_MS, () => setCompletePhase('header-out'))
      }
    },
    handleConversationCompleteFinishLoading() {
      timers.after(SUMMARY_DELAY_MS, () => {
        const talk = current.current
        if (talk) router.push({ pathname: '/new/objective-summary', params: summaryParams(talk) })
      })
    },
    reset() {
      setCompletePhase('none')
      setCompletedObjectiveTitle('')
      layout.completeFooterT.set(0)
    },
  }
}

const summaryParams = ({ objectiveId, sessionId, chapterId, newStreak }: ObjectiveTalk) => ({
  objectiveId,
  conversationId: sessionId,
  chapterId,
  newStreak,
})
