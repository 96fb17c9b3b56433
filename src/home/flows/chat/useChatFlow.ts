/*
 * Runs the free chat on the stage, from its start to the return home. `useStageConversation` owns
 * the talk and calls back on proposals, messages and closing; the lobby supplies the bubbles and
 * the footer, and the topic choice overrides parts of that view. A chat ends either through
 * `close`, or through `handOver` when another screen continues in its room. The streak count
 * starts on closing and is awaited once the stage is home.
 */
import { useIsFocused, useRouter } from 'expo-router'
import { useHandoffProposal } from '@/conversations/topic/useHandoffProposal'
import { connectFreeChat, createFreeChat } from '@/core/api/conversations'
import { invalidateAfterConversationEnd } from '@/core/invalidateQueries'
import { ROUTER_EVENTS, RouterAppliedSchema } from '@/core/records/router'
import { countPractice } from '@/core/stores/countPractice'
import { useLatestRef } from '@/core/useLatestRef'
import { canPressBack } from '@/platform/screens/useBackButton'
import { getTalkPractice, measureTalk } from '@/voice/measureTalk'
import { readMessageData } from '@/voice/room/readMessageData'
import { isConnected } from '@/voice/turns/conversationPhase'
import { showListeningPose } from '@/voice/tutor/useBrimoCoreStore'
import type { StageFlow } from '../../stage/StageFlow'
import type { HomeStage } from '../../stage/useHomeStage'
import { LOBBY_EXIT_MS, type LobbyBubble, type LobbyTalk, useLobby } from '../../stage/useLobby'
import { useStageConversation } from '../../stage/useStageConversation'
import { useTopicChoice } from './useTopicChoice'

const BUBBLES: LobbyBubble[] = [
  { id: 'chat-roleplay', label: 'new.chat.bubbles.roleplay' },
  { id: 'chat-phrases', label: 'new.chat.bubbles.phrases' },
  { id: 'chat-quick-question', label: 'new.chat.bubbles.quickQuestion', offset: 16 },
  { id: 'chat-talk-about-day', label: 'new.chat.bubbles.talkAboutDay', offset: 16, tail: 'bottom-right' },
]

interface ChatTalk extends LobbyTalk {
  /** Resolves to the new streak if this chat has increased it, otherwise to undefined. */
  streakUpdate?: Promise<number | undefined>
}

/** The free chat, from which the learner can switch to a lesson or a roleplay. */
export function useChatFlow(stage: HomeStage) {
  const { conv } = stage
  const router = useRouter()
  // A ref, because the callbacks below can run long after the render that created them and need
  // the current focus.
  const isFocusedRef = useLatestRef(useIsFocused())

  const { active, isEnding, getRunningTalk, report, begin, close, clearTalk } = useStageConversation<
    ChatTalk,
    'free_chat'
  >(stage, {
    kind: 'free_chat',
    create: createFreeChat,
    exitMs: LOBBY_EXIT_MS,
    connect: connectFreeChat,
    getAnalyticsProperties: ({ id }) => ({ conversation_id: id ?? null }),
    onProposed(proposal) {
      // Stored before navigating, so the proposal is in place when the next screen opens. Any
      // action other than 'start_roleplay' leads to the lesson.
      useHandoffProposal.getState().setProposal(proposal)
      router.navigate(proposal.action === 'start_roleplay' ? '/new/roleplay' : '/new/lesson')
    },
    onMessage(_talk, type, data) {
      if (type !== ROUTER_EVENTS.APPLIED) return
      const applied = readMessageData(RouterAppliedSchema, type, data)
      if (applied?.mode === 'free_chat') handOver()
    },
    // A failed connection returns early, so it neither counts as practice nor refreshes any
    // queries.
    onClose(talk, outcome) {
      if (outcome === 'failed') return report('connect_failed')
      reportEnded(outcome)
      void invalidateAfterConversationEnd()
      const practice = getTalkPractice()
      // Keeps the promise instead of awaiting it, so closing isn't delayed. Without practice the
      // field stays undefined, and `onHome` then opens no streak screen.
      if (practice) talk.streakUpdate = countPractice(practice)
    },
    async onHome({ streakUpdate }) {
      const newStreak = await streakUpdate
      // Don't cover anything that the learner has opened in the meantime.
      const isHomeInFront = isFocusedRef.current && !canPressBack()
      if (newStreak !== undefined && isHomeInFront) router.navigate('/new/streak-completed')
    },
  })

  const reportEnded = (outcome: string) => report('ended', { outcome, duration_seconds: measureTalk().duration })

  /** Ends the chat here after it has become a lesson or a roleplay. That screen continues in the same voice room. */
  function handOver() {
    // The learner has returned from the screen that would have continued in the room.
    if (isFocusedRef.current) return close()
    // This path doesn't call `close`, so the end of the chat is reported here, with an outcome of
    // its own.
    reportEnded('handoff')
    clearTalk()
    stage.snapHome()
  }

  const lobby = useLobby({
    stage,
    active: active && !isEnding,
    getRunningTalk,
    report,
    heading: 'new.chat.title',
    bubbles: BUBBLES,
  })
  // A bubble that is still pending blocks the pause even when the chat is connected; the topic
  // sheet then waits in the step 'requested'.
  const topics = useTopicChoice(conv, {
    chatActive: active && !isEnding,
    canPause: isConnected(conv.status) && !lobby.isBubblePending,
  })
  const isTopicOpen = topics.step === 'card'
  // True for 'chosen', 'card' and 'leaving'. In 'requested' the lobby stays visible, but its
  // bubbles can't be pressed.
  const isChoosingTopic = topics.step !== 'none' && topics.step !== 'requested'
  const disabledBubbles = lobby.view.bubbles?.map((bubble) => ({ ...bubble, onPress: undefined }))
  // Later spreads win, so their order counts. In the step 'card' the bubbles are removed and
  // "Back" replaces the menu; in 'leaving' the bubbles are still gone, but the menu button has
  // returned.
  return {
    active,
    close,
    start: () =>
      begin({}, () => {
        showListeningPose()
        stage.enter()
      }),
    topics,
    footer: isTopicOpen ? 'none' : lobby.footer,
    view: {
      ...lobby.view,
      ...(topics.step === 'requested' && { bubbles: disabledBubbles }),
      // Subtitles would be visible behind the topic.
      ...(isChoosingTopic && { pose: 'header', disableSubtitles: true, bubbles: undefined }),
      ...(isTopicOpen
        ? {
            enableTranscript: false,
            header: { buttonVariant: 'overlay' },
            onBackPress: topics.leaveCard,
          }
        : { onMenuPress: topics.openSheet }),
    },
  } satisfies StageFlow & Record<string, unknown>
}
