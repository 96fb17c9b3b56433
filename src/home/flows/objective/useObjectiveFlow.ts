/*
 * Runs the home's conversation about an objective, from the start through the server's messages to
 * a celebration or an early close. `useStageConversation` owns the running talk and calls back
 * into this hook, while `useObjectiveCompletion` plays the celebration. They share the talk
 * object, whose `goal` moves from "ahead" to "reached" to "celebrated" and decides what each event
 * may still do. A goal can be reached through a message or through a check after a lost
 * connection. The celebration then waits until the tutor has finished or left. Both hooks use the
 * same timers, so clearing them here also cancels the celebration's pending steps.
 */
import { useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { subscribeObjectiveSummarySheetSettled } from '@/conversations/summary/objectiveSummarySignal'
import { connectSession, createSession } from '@/core/api/conversations'
import { useTimers } from '@/design/motion/useTimers'
import { analytics } from '@/platform/services/analytics'
import { measureTalk } from '@/voice/measureTalk'
import { ObjectiveMessageSchema } from '@/voice/room/roomMessages'
import { useMissedObjective } from '@/voice/useMissedObjective'
import type { StageFlow } from '../../stage/StageFlow'
import type { HomeStage } from '../../stage/useHomeStage'
import { useStageConversation } from '../../stage/useStageConversation'
import type { StageLayout } from '../../stage/useStageLayout'
import type { HomeData } from '../../useHomeData'
import { countSession, refreshAfterLeftObjective } from './objectiveSideEffects'
import { createObjectiveDetails, type ObjectiveTalk } from './objectiveTalk'
import { useObjectiveCompletion } from './useObjectiveCompletion'

/** The conversation about the plan's active objective. */
export function useObjectiveFlow(stage: HomeStage, layout: StageLayout, data: HomeData) {
  const { conv, flowRef } = stage
  const { activeChapter, activeObjective } = data
  const timers = useTimers()
  const completion = useObjectiveCompletion({ stage, layout, timers, displayName: data.displayName })

  const { active, getRunningTalk, report, begin, close, endInPlace } = useStageConversation<ObjectiveTalk, 'session'>(
    stage,
    {
      kind: 'session',
      create: createSession,
      connect: connectSession,
      getAnalyticsProperties: ({ id }) => ({ session_id: id ?? null }),
      onMessage(talk, type, data) {
        // Either message may name the objective. The id is stored before `reachGoal`, because that
        // can start the celebration immediately and needs the right title.
        if (type === 'session_initialized' || type === 'objective_complete') {
          setObjective(talk, ObjectiveMessageSchema.parse(data).objective_id)
        }
        if (type === 'objective_complete') reachGoal(talk)
      },
      onTutorLeft(talk) {
        // `settleObjective` waits for this promise, for up to 5 seconds, before it reloads the
        // plan. So it is resolved in every state, also during the celebration, when nothing else
        // is left to do here.
        talk.markTutorLeft()
        if (talk.goal === 'ahead') close()
        // Don't wait until the tutor has finished speaking: it has left.
        else if (talk.goal === 'reached') celebrate(talk)
      },
      onClose(talk) {
        timers.clear()
        if (talk.goal === 'celebrated') {
          // Ends the celebration and shows the conversation's tutor again, which then moves to its place on the home.
          completion.reset()
          flowRef.current?.reset({ snap: true })
          flowRef.current?.enterConversationMode()
        } else {
          // A celebrated talk has already been reported and counted when its celebration started.
          // Doing it here as well would count the practice twice.
          const measure = reportEnded('user_closed')
          // The learner left before the celebration, but has reached the objective.
          if (talk.goal === 'reached') void countSession(measure)
          // Nothing waits for these requests, so the home can close at once. Without an objective
          // id the call returns without a request.
          void refreshAfterLeftObjective(talk.objectiveId)
        }
      },
    },
  )

  /** The server says which objective the conversation is about. */
  function setObjective(talk: ObjectiveTalk, objectiveId: number | undefined) {
    // An unchanged id must not be looked up again: the plan may have moved on to another chapter
    // by now, and the lookup would erase the title and chapter saved at the start. Ids can be 0,
    // hence the comparison with `undefined`.
    if (objectiveId === undefined || objectiveId === talk.objectiveId) return
    const objective = activeChapter?.objectives.find(({ id }) => id === objectiveId)
    talk.objectiveId = objectiveId
    talk.title = objective?.title
    // If the objective is not in this chapter, the talk gets no chapter rather than the wrong one.
    talk.chapterId = objective && activeChapter?.id
  }

  function reachGoal(talk: ObjectiveTalk) {
    // The message and the check after a lost connection can both report the same objective. The
    // second report ends here, so there is one celebration and one count.
    if (talk.goal !== 'ahead') return
    talk.goal = 'reached'
    celebrateAfterSpeech()
  }

  function reportEnded(cause: 'objective_complete' | 'user_closed') {
    // Measured once, so that the analytics event and the streak use the same numbers.
    const measure = measureTalk()
    report('ended', { duration: measure.duration, spoken_turns: measure.spokenTurns, cause })
    return measure
  }

  function celebrate(talk: ObjectiveTalk) {
    // Set first, because `celebrateAfterSpeech` and `onTutorLeft` start a celebration only for
    // "reached". Later status changes therefore cannot start it again.
    talk.goal = 'celebrated'
    const measure = reportEnded('objective_complete')
    completion.start(talk, measure, talk.title)
  }

  /** Starts the celebration when the tutor has finished speaking or the connection has failed. */
  function celebrateAfterSpeech() {
    // Runs when the goal is reached and again at each change of status, because either can come
    // last. If the goal is reached while the tutor is speaking, the change to "LISTENING" starts
    // the celebration.
    const talk = getRunningTalk()
    const hasTutorFinished = conv.status === 'LISTENING' || conv.status === 'CONNECT_FAILED'
    if (talk?.goal === 'reached' && hasTutorFinished) celebrate(talk)
  }

  function start() {
    // Without an active objective the talk starts with no id or title. A message from the server
    // can still fill them in.
    const { id: objectiveId, title } = activeObjective ?? {}
    begin(createObjectiveDetails({ objectiveId, title, chapterId: activeChapter?.id }), () => {
      analytics.capture('session_start_initiated', { source: 'home_objective_card' })
      stage.lift()
    })
  }

  /** Ends the conversation and resets the home while the summary covers it. */
  function resetBehindSummary() {
    // Both the summary's signal and the return of focus lead here. Whichever comes when no talk is
    // running any more has no effect.
    const talk = getRunningTalk()
    if (!talk) return
    // Otherwise a summary that is still scheduled could open after the home has been reset.
    timers.clear()
    endInPlace()
    stage.snapHome()
    completion.reset()
  }

  // Effect events see the values of the latest render, so the effects below can run just for a
  // changed status or focus, and the subscription can stay in place from mount to unmount.
  const onStatus = useEffectEvent(celebrateAfterSpeech)
  const onSummarySettled = useEffectEvent(resetBehindSummary)
  const isFocused = useIsFocused()
  useEffect(() => onStatus(), [conv.status])
  useMissedObjective({
    isRoomLost: conv.status === 'RECONNECTING' || conv.status === 'CONNECT_FAILED',
    // Once the goal is reached there is nothing left to find out, so no id is given.
    getObjectiveId() {
      const talk = getRunningTalk()
      return talk?.goal === 'ahead' ? talk.objectiveId : undefined
    },
    // If the connection is still "RECONNECTING", this just marks the goal as reached. The
    // celebration follows when the status becomes "LISTENING" or "CONNECT_FAILED", or when the
    // tutor leaves.
    onReached() {
      const talk = getRunningTalk()
      if (talk) reachGoal(talk)
    },
  })
  useEffect(() => subscribeObjectiveSummarySheetSettled(() => onSummarySettled()), [])
  useEffect(() => {
    // The learner went back before the summary covered the home.
    if (isFocused && getRunningTalk()?.goal === 'celebrated') onSummarySettled()
  }, [isFocused])

  return {
    active,
    start,
    close,
    view: completion.view,
    footer: 'turns',
    celebration: completion.celebration,
  } satisfies StageFlow & Record<string, unknown>
}
