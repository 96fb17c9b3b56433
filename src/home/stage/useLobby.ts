import { useEffect, useEffectEvent, useState } from 'react'
import type { TextKey } from '@/core/texts/english'
import { useLocalization } from '@/core/texts/useLocalization'
import { useDeferUntil } from '@/design/motion/useDeferUntil'
import { useDelayedValue } from '@/design/motion/useDelayedValue'
import { BRIMO_CONVERSATION_BUBBLES_EXIT_MS } from '@/stage/conversation/BrimoConversationBubbles'
import type { ConversationBubble } from '@/stage/conversation/ConversationBubble'
import { isConnected } from '@/voice/turns/conversationPhase'
import { showListeningPose } from '@/voice/tutor/useBrimoCoreStore'
import { SOFT_DESCENT, type StageFlow } from './StageFlow'
import type { StageTalk } from './StageTalk'
import type { HomeStage } from './useHomeStage'

/** A conversation that can begin with bubbles: phrases that the learner can tap instead of speaking. */
export interface LobbyTalk extends StageTalk {
  hasInterruptedGreeting?: true
}

/** Time for the bubbles to disappear before the tutor moves. */
export const LOBBY_EXIT_MS = BRIMO_CONVERSATION_BUBBLES_EXIT_MS

export type LobbyBubble = Omit<ConversationBubble, 'label' | 'onPress'> & { label: TextKey }

type Options = {
  stage: HomeStage
  /** The conversation has started, and is not ending. */
  active: boolean
  getRunningTalk: () => LobbyTalk | undefined
  /** Sends an analytics event. */
  report: (event: string, properties: Record<string, string>) => void
  heading: TextKey
  bubbles: LobbyBubble[]
}

/**
 * The start of a conversation, until the learner's first message. The tutor listens in the header, and bubbles suggest
 * what the learner could say.
 */
export function useLobby({ stage, active, getRunningTalk, report, heading, bubbles }: Options) {
  const { conv } = stage
  const { t } = useLocalization()
  const { hasSentFirstMessage } = conv
  const isInLobby = active && !hasSentFirstMessage
  const areBubblesGone = useDelayedValue(hasSentFirstMessage, LOBBY_EXIT_MS)

  // The greeting is interrupted at once. So a response that lasts longer than the delay is not the greeting.
  const isResponding = conv.status === 'AI_RESPONDING'
  const isRespondingAfterGreeting = useDelayedValue(isResponding, LOBBY_EXIT_MS) && isResponding

  // Call this before `useBubbleSelection`. Otherwise it would interrupt the response to a bubble that was tapped while
  // the app was connecting.
  useSilentTutor({ conv, isInLobby, getRunningTalk })
  const { selectedBubbleId, selectBubble } = useBubbleSelection({ conv, active, getRunningTalk, report })
  const hasSelectedBubble = selectedBubbleId !== undefined

  function translateBubble({ label, ...bubble }: LobbyBubble): ConversationBubble {
    const text = t(label)
    // After a tap, disable the other bubbles to show that the app has noticed the tap.
    const isDisabled = hasSelectedBubble && selectedBubbleId !== bubble.id
    return { ...bubble, label: text, onPress: isDisabled ? undefined : () => selectBubble(bubble.id, text) }
  }

  return {
    /** The learner has tapped a bubble that has not been sent yet. */
    isBubblePending: isInLobby && hasSelectedBubble,
    view: {
      // The tutor stays in the header until the bubbles have disappeared.
      pose: hasSentFirstMessage && areBubblesGone ? 'free' : 'header',
      turnHandoffEnabled: hasSentFirstMessage || isRespondingAfterGreeting,
      enableTranscript: hasSentFirstMessage,
      disableSubtitles: !hasSentFirstMessage || !areBubblesGone,
      descendSpringOverride: hasSentFirstMessage ? SOFT_DESCENT : undefined,
      bubbleHeading: t(heading),
      bubbles: isInLobby ? bubbles.map(translateBubble) : undefined,
    },
    footer: isInLobby ? 'lobby' : 'turns',
  } satisfies Partial<StageFlow> & Record<string, unknown>
}

type SilentTutorOptions = Pick<Options, 'getRunningTalk'> & { conv: HomeStage['conv']; isInLobby: boolean }

/** Interrupts the tutor's greeting, and shows the tutor listening instead. */
function useSilentTutor({ conv, isInLobby, getRunningTalk }: SilentTutorOptions) {
  const mustInterrupt = isInLobby && conv.status === 'AI_RESPONDING'
  const mustShowListening = isInLobby && conv.isListening

  const interruptGreeting = useEffectEvent(() => {
    const talk = getRunningTalk()
    if (!talk || talk.hasInterruptedGreeting) return
    talk.hasInterruptedGreeting = true
    conv.interruptResponse()
    showListeningPose()
  })
  useEffect(() => {
    if (mustInterrupt) interruptGreeting()
  }, [mustInterrupt])
  useEffect(() => {
    if (mustShowListening) showListeningPose()
  }, [mustShowListening])
}

type BubbleSelectionOptions = Pick<Options, 'active' | 'getRunningTalk' | 'report'> & { conv: HomeStage['conv'] }

/** Sends the text of the first bubble that the learner taps. While the app is still connecting, the text waits. */
function useBubbleSelection({ conv, active, getRunningTalk, report }: BubbleSelectionOptions) {
  const whenConnected = useDeferUntil(conv.conversationReady && isConnected(conv.status))
  const [selectedBubbleId, setSelectedBubbleId] = useState<string>()
  if (selectedBubbleId !== undefined && !active) setSelectedBubbleId(undefined)

  function selectBubble(id: string, text: string) {
    const talk = getRunningTalk()
    if (!talk || selectedBubbleId !== undefined || conv.hasSentFirstMessage) return
    setSelectedBubbleId(id)
    whenConnected(() => {
      if (talk.isOver) return
      report('bubble_selected', { bubble_id: id, bubble_text: text })
      void conv.submitTextTurn(text)
    })
  }
  return { selectedBubbleId, selectBubble }
}
