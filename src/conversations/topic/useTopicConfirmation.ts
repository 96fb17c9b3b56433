import { type Href, useRouter } from 'expo-router'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { ChatType } from '@/core/constants'
import {
  FreeChatHandoffReadySchema,
  ROUTER_COMMANDS,
  ROUTER_EVENTS,
  type RouterApplied,
  RouterAppliedSchema,
} from '@/core/records/router'
import { useDeferUntil } from '@/design/motion/useDeferUntil'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import { useDataMessageHandler } from '@/stage/conversation/useDataMessageHandler'
import { isConnected } from '@/voice/turns/conversationPhase'
import { toConfirmationCard } from './confirmationCard'
import { useHandoffProposal } from './useHandoffProposal'
import { type SelectedTopic, useSelectedTopicStore } from './useSelectedTopicStore'

/** Maximum time for each response of the tutor. */
const MAX_WAIT_MS = 10_000

type Options = {
  mode: ChatType
  /** The action in the tutor's message that the free chat has become the lesson or the roleplay. */
  appliedAction: Extract<RouterApplied, { mode: 'free_chat' }>['action']
  /** The screen that continues the conversation in the same room. */
  conversationPath: Extract<Href, string>
}

/**
 * Asks the learner whether the running free chat should become a lesson or a roleplay. If they leave the screen
 * without confirming, the free chat continues.
 * The tutor's proposal: shown → confirming → the conversation
 * The learner's own topic: shown → selecting (sends `select_topic`, waits for `handoff_ready`) → confirming → the
 * conversation
 */
export function useTopicConfirmation({ mode, appliedAction, conversationPath }: Options) {
  const router = useRouter()
  const { conv } = useConversationContext()
  /** False while the connection is lost: messages to the tutor would be lost, too. */
  const canReachTutor = conv.conversationReady && isConnected(conv.status)
  const whenTutorIsReachable = useDeferUntil(canReachTutor)
  const [step, setStep] = useState<'shown' | 'selecting' | 'confirming'>('shown')
  // Read only once, because the store is cleared when this screen opens.
  const [proposal] = useState(() => useHandoffProposal.getState().proposal)
  const selection = useSelectedTopicStore((store) => store.selected)
  const card = toConfirmationCard({ mode, selection, proposal })
  /** True when the free chat has become the new conversation, or continues. */
  const isDecided = useRef(false)

  function returnToChat() {
    if (isDecided.current) return
    isDecided.current = true
    const isTalkContinued = conv.unpark({ tutorAnswers: true })
    const isTutorWaiting = proposal !== null || step !== 'shown'
    // If the learner had paused the tutor's answer before choosing a topic, it stays paused, and the tutor silent.
    if (isTalkContinued || isTutorWaiting) conv.declineProposal({})
  }

  function handleBack() {
    returnToChat()
    router.back()
  }

  function confirm() {
    setStep('confirming')
    whenTutorIsReachable(() => {
      if (isDecided.current) return
      conv.sendData(ROUTER_COMMANDS.CONFIRM, {})
      if (proposal) conv.unpark({ tutorAnswers: true })
    })
  }

  function select(topic: SelectedTopic) {
    setStep('selecting')
    whenTutorIsReachable(() => {
      if (!isDecided.current) conv.sendData('select_topic', { mode, ...topicId(topic) })
    })
  }

  function handleStart() {
    if (step !== 'shown') return
    if (proposal) confirm()
    else if (selection) select(selection)
  }

  useDataMessageHandler((type, data) => {
    if (isDecided.current) return
    if (type === 'handoff_ready' && step === 'selecting') {
      if (FreeChatHandoffReadySchema.safeParse(data).data?.mode !== mode) return
      confirm()
    } else if (type === ROUTER_EVENTS.APPLIED) {
      const applied = RouterAppliedSchema.safeParse(data).data
      if (applied?.mode !== 'free_chat' || applied.action !== appliedAction) return
      isDecided.current = true
      const { conversationId } = applied.params
      // Begin now: the tutor may start the lesson before its screen has opened.
      conv.beginConversation({ preserveTranscript: true })
      router.replace({ pathname: conversationPath, params: { conversationId, title: card?.title } })
    }
  })

  const giveUp = useEffectEvent(handleBack)
  // Restarts when the tutor connects, also after a lost connection.
  useEffect(() => {
    if (step === 'shown') return
    const timer = setTimeout(() => giveUp(), MAX_WAIT_MS)
    return () => clearTimeout(timer)
  }, [step, canReachTutor])

  const closeWithoutCard = useEffectEvent(() => {
    if (card) return
    isDecided.current = true
    router.back()
  })
  const handleClosed = useEffectEvent(returnToChat)
  useEffect(() => {
    useHandoffProposal.getState().clear()
    closeWithoutCard()
    return () => handleClosed() // also if the screen was closed by a swipe or the system's Back button
  }, [])

  return { card, isStarting: step !== 'shown', handleStart, handleBack }
}

const topicId = ({ kind, topic }: SelectedTopic) =>
  kind === 'library' ? { topicId: topic.id } : { userTopicId: topic.id }
