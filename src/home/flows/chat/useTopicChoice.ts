import { useIsFocused, useRouter } from 'expo-router'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import type { ChatTopicsSheetHandle } from '@/conversations/topic/ChatTopicsSheet'
import { useSelectedTopicStore } from '@/conversations/topic/useSelectedTopicStore'
import type { ChatType } from '@/core/constants'
import type { LibraryTopic, UserTopic } from '@/core/records/topic'
import { useTimers } from '@/design/motion/useTimers'
import { analytics } from '@/platform/services/analytics'
import { BRIMO_CONVERSATION_BUBBLES_EXIT_MS } from '@/stage/conversation/BrimoConversationBubbles'
import type { ConversationApi } from '@/voice/ConversationApi'

export const TOPIC_CARD_FADE_MS = 320

const ROUTES = { lesson: '/new/lesson', roleplay: '/new/roleplay' } as const satisfies Record<ChatType, string>

type Options = {
  chatActive: boolean
  /** False while the chat is connecting, or while a tapped bubble has not been sent yet. */
  canPause: boolean
}

/**
 * Lets the learner choose a topic for a lesson or a roleplay during a chat. The tutor is paused in the meantime.
 * none → chosen (the bubbles leave) → card → leaving → none
 * "requested": the sheet opens as soon as `canPause` is true.
 */
export function useTopicChoice(conv: ConversationApi, { chatActive, canPause }: Options) {
  const router = useRouter()
  const isFocused = useIsFocused()
  const sheet = useRef<ChatTopicsSheetHandle>(null)
  const [step, setStep] = useState<'none' | 'requested' | 'chosen' | 'card' | 'leaving'>('none')
  const selected = useSelectedTopicStore((store) => store.selected)
  const topic = selected?.kind === 'library' ? selected.topic : undefined
  /** True while the learner tries a topic that they have just written. Afterwards the sheet opens for another one. */
  const isTryingOwnTopic = useRef(false)
  const timers = useTimers()

  /** Pauses the conversation. Returns whether it is paused. */
  function pauseTalk() {
    conv.cancelOngoingResponse()
    return conv.park()
  }

  function pauseAndOpenSheet() {
    if (pauseTalk()) sheet.current?.present()
  }

  const openRequested = useEffectEvent(() => {
    setStep('none')
    pauseAndOpenSheet()
  })
  const canOpenRequested = step === 'requested' && canPause
  useEffect(() => {
    if (canOpenRequested) openRequested()
  }, [canOpenRequested])

  const onReturn = useEffectEvent(() => {
    const hasTriedOwnTopic = isTryingOwnTopic.current
    isTryingOwnTopic.current = false
    const isStillChoosing = hasTriedOwnTopic || step === 'card'
    if (!chatActive || !isStillChoosing) return
    pauseTalk()
    if (hasTriedOwnTopic) sheet.current?.presentCreate()
  })
  useEffect(() => {
    if (isFocused) onReturn()
  }, [isFocused])

  const onChatEnd = useEffectEvent(() => {
    timers.clear()
    setStep('none')
  })
  useEffect(() => {
    if (chatActive) return () => onChatEnd()
  }, [chatActive])

  return {
    step,
    sheet,
    topic,
    openSheet() {
      // While the card fades out, the menu button has just replaced "Back": ignore the second tap of a double tap.
      if (step !== 'none') return
      if (canPause) pauseAndOpenSheet()
      else setStep('requested')
    },
    /** Call this when the sheet closes without a choice. */
    resume: () => void conv.unpark({ tutorAnswers: false }),
    chooseTopic(chosen: LibraryTopic) {
      useSelectedTopicStore.getState().setSelected({ kind: 'library', topic: chosen })
      setStep('chosen')
      timers.after(BRIMO_CONVERSATION_BUBBLES_EXIT_MS, () => setStep('card'))
    },
    chooseOwnTopic(chosen: UserTopic, source: 'saved' | 'created') {
      useSelectedTopicStore.getState().setSelected({ kind: 'user', topic: chosen })
      const { id, mode } = chosen
      analytics.capture('chat_setup_user_topic_selected', { user_topic_id: id, mode, source })
      isTryingOwnTopic.current = source === 'created'
      router.navigate(ROUTES[mode])
    },
    startPractice(mode: ChatType) {
      if (topic) analytics.capture('chat_setup_preset_topic_selected', { mode, ...describeTopic(topic) })
      router.navigate(ROUTES[mode])
    },
    leaveCard() {
      if (topic) analytics.capture('chat_setup_preset_topic_dismissed', describeTopic(topic))
      conv.unpark({ tutorAnswers: false })
      setStep('leaving')
      timers.after(TOPIC_CARD_FADE_MS, () => {
        setStep('none')
        useSelectedTopicStore.getState().clear()
      })
    },
  }
}
export type TopicChoice = ReturnType<typeof useTopicChoice>

const describeTopic = ({ id, slug, title }: LibraryTopic) => ({ topic_id: id, topic_slug: slug, title })
