import { useEffect, useEffectEvent } from 'react'
import type { TextKey } from '@/core/texts/english'
import { useLocalization } from '@/core/texts/useLocalization'
import { useDelayedValue } from '@/design/useDelayedValue'
import {
  BRIMO_CONVERSATION_BUBBLES_EXIT_MS,
  type ConversationBubble,
} from '@/stage/conversation/BrimoConversationBubbles'
import { listen } from '@/voice/useBrimoCoreStore'
import { SOFT_DESCENT, type StageFlow } from './StageFlow'
import type { HomeStage } from './useHomeStage'
import type { StageTalk } from './useStageConversation'

/** A talk that may open with a choice in place of the tutor's greeting. */
export interface LobbyTalk extends StageTalk {
  greetingCut: boolean
  /** The learner has tapped one of the bubbles. */
  hasPicked: boolean
}

/** The bubbles go before the tutor does. */
export const LOBBY_EXIT_MS = BRIMO_CONVERSATION_BUBBLES_EXIT_MS

export const NEWCOMER = { greetingCut: false, hasPicked: false }

export type LobbyBubble = Omit<ConversationBubble, 'label' | 'onPress'> & { label: TextKey }

type Options = {
  stage: HomeStage
  /** Nobody has ended the talk. */
  active: boolean
  running: () => LobbyTalk | undefined
  report: (event: string, properties: Record<string, string>) => void
  heading: TextKey
  bubbles: LobbyBubble[]
  /** Something else stands where the bubbles do. */
  bubblesHidden?: boolean
}

/** The beginning of a talk: the tutor listens from the header, and what the learner could say floats over the stage. */
export function useLobby({ stage, active, running, report, heading, bubbles, bubblesHidden = false }: Options) {
  const { conv } = stage
  const { t } = useLocalization()
  const { status, isListening, hasSentFirstMessage } = conv
  const waits = active && !hasSentFirstMessage
  // The bubbles leave before the tutor comes down from the header.
  const haveBubblesLeft = useDelayedValue(hasSentFirstMessage, LOBBY_EXIT_MS)
  // Its greeting is cut off, but not what it says to a learner who comes back from a topic.
  const isResponding = status === 'AI_RESPONDING'
  const speaks = useDelayedValue(isResponding, LOBBY_EXIT_MS) && isResponding

  const cutGreeting = useEffectEvent(() => {
    const talk = running()
    if (!talk || talk.greetingCut) return
    talk.greetingCut = true
    conv.interruptResponse()
    listen()
  })
  useEffect(() => {
    if (waits && isResponding) cutGreeting()
  }, [waits, isResponding])
  useEffect(() => {
    if (waits && isListening) listen()
  }, [waits, isListening])

  function pick(id: string, text: string) {
    const talk = running()
    if (!talk || talk.hasPicked || !conv.conversationReady || hasSentFirstMessage) return
    talk.hasPicked = true
    report('bubble_selected', { bubble_id: id, bubble_text: text })
    void conv.submitTextTurn(text)
  }

  return {
    view: {
      pose: hasSentFirstMessage && haveBubblesLeft ? 'free' : 'header',
      turnHandoffEnabled: hasSentFirstMessage || speaks,
      enableTranscript: hasSentFirstMessage,
      disableSubtitles: !hasSentFirstMessage || !haveBubblesLeft,
      descendSpringOverride: hasSentFirstMessage ? SOFT_DESCENT : undefined,
      bubbleHeading: t(heading),
      bubbles:
        waits && !bubblesHidden
          ? bubbles.map(({ label, ...bubble }) => ({
              ...bubble,
              label: t(label),
              onPress: () => pick(bubble.id, t(label)),
            }))
          : undefined,
    },
    footer: waits ? 'lobby' : 'turns',
  } satisfies Partial<StageFlow>
}
