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
import { captureError } from '@/core/report'
import { useToastStore } from '@/core/stores/useToastStore'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import { toConfirmationCard } from './confirmationCard'
import { useAwaitedHandoff } from './useAwaitedHandoff'
import { useHandoffProposal } from './useHandoffProposal'
import { type SelectedTopic, useSelectedTopicStore } from './useSelectedTopicStore'

/** The tutor has this long for each answer. */
const LONGEST_WAIT_MS = 10_000

type Options = {
  mode: ChatType
  /** With which the tutor says that the free chat has become what this screen offers. */
  appliedAction: Extract<RouterApplied, { mode: 'free_chat' }>['action']
  /** The screen that goes on with the conversation, in the same room. */
  conversationPath: Extract<Href, string>
  /** Brings the code of that screen. */
  loadConversation: () => Promise<unknown>
}

/**
 * Lets the learner agree to a lesson or a roleplay, and has the tutor turn the running free chat into it. Whatever else
 * makes the screen go leads back into that chat.
 *
 * shown → (selecting, for a topic of the learner's choice) → confirming → the conversation
 */
export function useTopicConfirmation({ mode, appliedAction, conversationPath, loadConversation }: Options) {
  const router = useRouter()
  const { conv, registerDataMessageHandler } = useConversationContext()
  const [step, setStep] = useState<'shown' | 'selecting' | 'confirming'>('shown')
  // It counts for this screen alone, and for as long as the screen is open.
  const [proposal] = useState(() => useHandoffProposal.getState().proposal)
  const selection = useSelectedTopicStore((store) => store.selected)
  const card = toConfirmationCard({ mode, selection, proposal })
  /** The free chat has been left for good, or goes on. */
  const over = useRef(false)
  const selectionSent = useRef(false)

  function returnToChat() {
    if (over.current) return
    over.current = true
    stopAwaiting()
    conv.sendData(ROUTER_COMMANDS.CANCEL, {})
    conv.unpark(true)
  }

  function handleBack() {
    returnToChat()
    router.back()
  }

  async function confirm() {
    setStep('confirming')
    try {
      // Without its screen nobody would look after the changed talk.
      await loadConversation()
    } catch (error) {
      captureError(`[${mode}] The conversation's screen could not be loaded`, error)
      if (over.current) return
      useToastStore.getState().showError('error.network.connection.message')
      return handleBack()
    }
    if (over.current) return
    conv.sendData(ROUTER_COMMANDS.CONFIRM, {})
    if (proposal) conv.unpark(true)
  }

  function handleStart() {
    if (step !== 'shown') return
    if (proposal) void confirm()
    else setStep('selecting')
  }

  const onMessage = useEffectEvent((type: string, data: unknown) => {
    if (over.current) return
    if (type === 'handoff_ready' && step === 'selecting') {
      if (FreeChatHandoffReadySchema.safeParse(data).data?.mode !== mode) return
      void confirm()
    } else if (type === ROUTER_EVENTS.APPLIED) {
      const applied = RouterAppliedSchema.safeParse(data).data
      if (applied?.mode !== 'free_chat' || applied.action !== appliedAction) return
      over.current = true
      const { conversationId } = applied.params
      router.replace({ pathname: conversationPath, params: { conversationId, title: card?.title } })
    }
  })
  useEffect(() => registerDataMessageHandler((type, data) => onMessage(type, data)), [registerDataMessageHandler])

  const { conversationReady, sendData } = conv
  useEffect(() => {
    if (step !== 'selecting' || !conversationReady || !selection || selectionSent.current) return
    selectionSent.current = true
    sendData('select_topic', { mode, ...topicId(selection) })
  }, [step, conversationReady, selection, mode, sendData])

  const giveUp = useEffectEvent(handleBack)
  // A tutor that has only now arrived gets its time anew.
  useEffect(() => {
    if (step === 'shown') return
    const timer = setTimeout(() => giveUp(), LONGEST_WAIT_MS)
    return () => clearTimeout(timer)
  }, [step, conversationReady])

  const open = useEffectEvent(() => {
    useHandoffProposal.getState().clear()
    if (card) {
      useAwaitedHandoff.setState({ action: appliedAction })
    } else {
      over.current = true
      router.back()
    }
  })
  const close = useEffectEvent(() => {
    // Also when the screen is swiped away, or left by the system's own way back.
    returnToChat()
    stopAwaiting()
  })
  useEffect(() => {
    open()
    return () => close()
  }, [])

  return { card, starting: step !== 'shown', handleStart, handleBack }
}

const stopAwaiting = () => useAwaitedHandoff.setState({ action: null })

const topicId = ({ kind, topic }: SelectedTopic) =>
  kind === 'library' ? { topicId: topic.id } : { userTopicId: topic.id }
