import { useEffect, useEffectEvent, useState } from 'react'
import type { TextKey } from '@/core/texts/english'
import { useLocalization } from '@/core/texts/useLocalization'
import { useDeferUntil } from '@/design/useDeferUntil'
import { useDelayedValue } from '@/design/useDelayedValue'
import {
  BRIMO_CONVERSATION_BUBBLES_EXIT_MS,
  type ConversationBubble,
} from '@/stage/conversation/BrimoConversationBubbles'
import { isConnected } from '@/voice/conversationPhase'
import { showListeningPose } from '@/voice/useBrimoCoreStore'
import { SOFT_DESCENT, type StageFlow } from './StageFlow'
import type { HomeStage } from './useHomeStage'
import type { StageTalk } from './useStageConversation'

/** A conversation that can begin with bubbles: phrases that the learner can tap instead of speaking. */
export interface LobbyTalk extends StageTalk {
  greetingCut: boolean
  /** The learner has tapped a bubble. */
  hasSelectedBubble: boolean
}

/** Time for the bubbles to disappear before the tutor moves. */
export const LOBBY_EXIT_MS = BRIMO_CONVERSATION_BUBBLES_EXIT_MS

export const NEW_LOBBY_TALK = { greetingCut: false, hasSelectedBubble: false }

export type LobbyBubble = Omit<ConversationBubble, 'label' | 'onPress'> & { label: TextKey }

type Options = {
  stage: HomeStage
  /** The conversation has started, and is not ending. */
  active: boolean
  getRunningTalk: () => LobbyTalk | undefined
  report: (event: string, properties: Record<string, string>) => void
  heading: TextKey
  bubbles: LobbyBubble[]
}

/** The start of a conversation: the tutor listens in the header, and bubbles suggest what the learner could say. */
export function useLobby({ stage, active, getRunningTalk, report, heading, bubbles }: Options) {
  const { conv } = stage
  const { t } = useLocalization()
  const { status, isListening, hasSentFirstMessage } = conv
  const isWaiting = active && !hasSentFirstMessage
  // The tutor stays in the header until the bubbles have disappeared.
  const areBubblesGone = useDelayedValue(hasSentFirstMessage, LOBBY_EXIT_MS)
  // Delayed, so that the greeting doesn't count: `cutGreeting` interrupts it at once. Later responses count.
  const isResponding = status === 'AI_RESPONDING'
  const isSpeaking = useDelayedValue(isResponding, LOBBY_EXIT_MS) && isResponding

  const cutGreeting = useEffectEvent(() => {
    const talk = getRunningTalk()
    if (!talk || talk.greetingCut) return
    talk.greetingCut = true
    conv.interruptResponse()
    showListeningPose()
  })
  useEffect(() => {
    if (isWaiting && isResponding) cutGreeting()
  }, [isWaiting, isResponding])
  useEffect(() => {
    if (isWaiting && isListening) showListeningPose()
  }, [isWaiting, isListening])

  // The learner can already tap a bubble while the app is connecting. It is sent after `cutGreeting`, which would
  // otherwise interrupt the answer.
  const whenConnected = useDeferUntil(conv.conversationReady && isConnected(status))
  const [selectedBubble, setSelectedBubble] = useState<string>()
  if (selectedBubble && !active) setSelectedBubble(undefined)

  function selectBubble(id: string, text: string) {
    const talk = getRunningTalk()
    if (!talk || talk.hasSelectedBubble || hasSentFirstMessage) return
    talk.hasSelectedBubble = true
    setSelectedBubble(id)
    whenConnected(() => {
      if (talk.isOver) return
      report('bubble_selected', { bubble_id: id, bubble_text: text })
      void conv.submitTextTurn(text)
    })
  }

  return {
    /** The learner has tapped a bubble that has not been sent yet. */
    isBubblePending: isWaiting && selectedBubble !== undefined,
    view: {
      pose: hasSentFirstMessage && areBubblesGone ? 'free' : 'header',
      turnHandoffEnabled: hasSentFirstMessage || isSpeaking,
      enableTranscript: hasSentFirstMessage,
      disableSubtitles: !hasSentFirstMessage || !areBubblesGone,
      descendSpringOverride: hasSentFirstMessage ? SOFT_DESCENT : undefined,
      bubbleHeading: t(heading),
      bubbles: isWaiting
        ? bubbles.map(({ label, ...bubble }) => {
            // After a tap, disable the other bubbles to show that the app has noticed the tap.
            const isDisabled = selectedBubble !== undefined && selectedBubble !== bubble.id
            const onPress = isDisabled ? undefined : () => selectBubble(bubble.id, t(label))
            return { ...bubble, label: t(label), onPress }
          })
        : undefined,
    },
    footer: isWaiting ? 'lobby' : 'turns',
  } satisfies Partial<StageFlow> & Record<string, unknown>
}
