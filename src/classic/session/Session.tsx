/*
 * Runs the live conversation about an objective, from the moment the server is asked for it until
 * the learner leaves. A completed objective is remembered in a ref, announced with a toast, a
 * sound and a haptic signal, and then ends the conversation through `endAfterTutor`. The end leads
 * to `leave`, which picks the results or the home by looking at that ref. The shared transition
 * store supplies the session and is cleared when the screen goes.
 */
import objectiveCompleteSound from '@assets/audio/objective_complete.wav'
import { useRouter } from 'expo-router'
import { useEffect, useRef, useState } from 'react'
import { connectSession } from '@/core/api/conversations'
import { CONVO_TYPES } from '@/core/constants'
import type { ConversationInitialization } from '@/core/records/conversation'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { useTimers } from '@/design/motion/useTimers'
import { type AnalyticsProperties, analytics } from '@/platform/services/analytics'
import { triggerHapticNotification } from '@/platform/touch/haptics'
import { playLocalSoundEffect } from '@/voice/playback/localSounds'
import { ObjectiveMessageSchema } from '@/voice/room/roomMessages'
import { useMissedObjective } from '@/voice/useMissedObjective'
import { useGatedZoomAnimation } from '../controls/useGatedZoomAnimation'
import { useWhenInFront } from '../controls/useWhenInFront'
import { Conversation } from '../conversation/Conversation'
import { completeConversation } from '../conversation/completeConversation'
import type { ConversationResult } from '../conversation/conversationOptions'
import { ReturnHome } from '../conversation/ReturnHome'
import { TipCard, TipToggle } from '../conversation/Tips'
import { useClassicConversation } from '../conversation/useClassicConversation'
import { useHelpActions } from '../conversation/useHelpActions'
import { TranscriptHeaderButton } from '../transcript/TranscriptHeaderButton'
import { CompletionToast } from './CompletionToast'
import { returnHome, useSessionTransition } from './useSessionTransition'

const TOAST_MS = 2000

/**
 * The conversation about the active objective of the plan. The screen opens while the server is still creating the
 * conversation.
 */
export function Session() {
  const session = useSessionTransition((transition) => transition.session)
  // Fixed at the first render, so a later null in the store doesn't swap the conversation for
  // `ReturnHome`.
  const [wasStarted] = useState(session !== null)
  if (!wasStarted) return <ReturnHome />
  // `awaited` means that the server hasn't answered yet. The same component stays mounted when the
  // session arrives, and `created` changes from undefined to the session.
  return <SessionConversation created={session === 'awaited' || session === null ? undefined : session} />
}

function SessionConversation({ created }: { created: ConversationInitialization | undefined }) {
  const { t } = useLocalization()
  const router = useRouter()
  // Clearing the store also tells `startSession` that nobody is waiting any more: a session that
  // arrives later is not stored, and a late failure shows no error.
  useEffect(() => () => useSessionTransition.setState({ session: null }), [])
  const whenInFront = useWhenInFront()
  const [isToastVisible, setIsToastVisible] = useState(false)
  // The wrapper object separates a completion without an id, `{ id: undefined }`, from no
  // completion at all.
  const completedObjective = useRef<{ id?: number } | undefined>(undefined)
  const timers = useTimers()
  const zoom = useGatedZoomAnimation()
  const report = (event: string, properties?: AnalyticsProperties) =>
    analytics.capture(`session_${event}`, { session_id: created?.id ?? null, ...properties })

  const conversation = useClassicConversation({
    mode: CONVO_TYPES.SESSION,
    created,
    connect: connectSession,
    onMessage(type, data) {
      if (type === 'objective_complete') celebrate(ObjectiveMessageSchema.parse(data).objective_id)
    },
    report,
    onEnded: leave,
  })

  useMissedObjective({
    isRoomLost: conversation.status === 'RECONNECTING' || conversation.status === 'CONNECT_FAILED',
    getObjectiveId: () => (completedObjective.current ? undefined : (conversation.session?.objectiveId ?? undefined)),
    onReached: celebrate,
  })

  // Reached from the room's message or from `useMissedObjective`, so the id may be undefined.
  function celebrate(objectiveId: number | undefined) {
    completedObjective.current = { id: objectiveId }
    setIsToastVisible(true)
    // Drops the earlier timer, so a second call restarts the full time: after one at 1500 ms the
    // toast hides at 3500 ms, not at 2000.
    timers.clear()
    timers.after(TOAST_MS, () => setIsToastVisible(false))
    triggerHapticNotification('success')
    void playLocalSoundEffect(objectiveCompleteSound)
    conversation.endAfterTutor('objective_complete')
  }

  async function leave(result: ConversationResult) {
    const { session, tutorWasVisible } = result
    const objective = completedObjective.current
    // Started before the navigation but not awaited yet, so the learner doesn't wait for it. On
    // the way home it is awaited before the plan is fetched, so the fetch begins after it has
    // finished.
    const counting = completeConversation(CONVO_TYPES.SESSION, result)
    // An id from the completion wins over the one of the session. This path skips the plan,
    // because the results screen fetches it itself.
    if (session && objective) return whenInFront(() => showResults(objective.id ?? session.objectiveId))
    whenInFront(() => returnHome({ withTutor: tutorWasVisible }))
    await counting
    if (session) await usePlanStore.getState().fetchPlan(session.language)
  }

  function showResults(id: number | null) {
    analytics.capture('objective_completed', { session_id: created?.id ?? null, objective_id: id })
    // Replaces the session, so going back from the results leads to the screen beneath it and not
    // into the ended conversation.
    router.replace({ pathname: '/objective_results', params: { id: id ?? '', entryPoint: 'live' } })
  }

  return (
    <Conversation
      conversation={conversation}
      helpMenuActions={useHelpActions(conversation)}
      headerRight={
        created && (
          <>
            <TranscriptHeaderButton
              conversation={conversation}
              convoId={created.id}
              mode={CONVO_TYPES.SESSION}
              onPress={() => report('transcript_shown')}
            />
            <TipToggle conversation={conversation} zoom={zoom} />
          </>
        )
      }
      speakPrompt={<TipCard conversation={conversation} zoom={zoom} />}
    >
      {isToastVisible && <CompletionToast>{t('speak.objective.complete.toast')}</CompletionToast>}
    </Conversation>
  )
}
