import { useRouter } from 'expo-router'
import { useAwaitedHandoff } from '@/conversations/topic/useAwaitedHandoff'
import { useHandoffProposal } from '@/conversations/topic/useHandoffProposal'
import { connectFreeChat, createFreeChat } from '@/core/api/conversations'
import { invalidateAfterConversationEnd } from '@/core/invalidateQueries'
import { ROUTER_EVENTS, RouterAppliedSchema, RouterDoneSchema } from '@/core/records/router'
import { countPractice } from '@/core/stores/countPractice'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import { measureTalk } from '@/voice/measureTalk'
import { readMessageData } from '@/voice/readMessageData'
import type { StageFlow } from '../../stage/StageFlow'
import type { HomeStage } from '../../stage/useHomeStage'
import { LOBBY_EXIT_MS, type LobbyBubble, type LobbyTalk, listen, NEWCOMER, useLobby } from '../../stage/useLobby'
import { useProposals } from '../../stage/useProposals'
import { useStageConversation } from '../../stage/useStageConversation'
import { useTopicChoice } from './useTopicChoice'

const BUBBLES: LobbyBubble[] = [
  { id: 'chat-roleplay', label: 'new.chat.bubbles.roleplay' },
  { id: 'chat-phrases', label: 'new.chat.bubbles.phrases' },
  { id: 'chat-quick-question', label: 'new.chat.bubbles.quickQuestion', offset: 16 },
  { id: 'chat-talk-about-day', label: 'new.chat.bubbles.talkAboutDay', offset: 16, tail: 'bottom-right' },
]

interface ChatTalk extends LobbyTalk {
  /** The new streak, if this talk has raised it. */
  practice?: Promise<number | undefined>
}

/** A talk about anything, from which the learner can go on to a lesson or a roleplay. */
export function useChatFlow(stage: HomeStage) {
  const { conv } = stage
  const router = useRouter()
  const { clearConversationCache } = useConversationContext()

  const handleProposal = useProposals<ChatTalk, 'free_chat'>(conv, 'free_chat', (_, proposal) => {
    useHandoffProposal.getState().setProposal(proposal)
    clearConversationCache()
    router.push(proposal.action === 'start_roleplay' ? '/new/roleplay' : '/new/lesson')
  })

  const { active, isEnding, running, report, begin, close, forget } = useStageConversation<ChatTalk>(stage, {
    kind: 'free_chat',
    create: createFreeChat,
    exitMs: LOBBY_EXIT_MS,
    connect: connectFreeChat,
    describe: ({ id }) => ({ conversation_id: id ?? null }),
    onMessage(talk, type, data) {
      handleProposal(talk, type, data)
      if (type === ROUTER_EVENTS.APPLIED) {
        if (readMessageData(RouterAppliedSchema, type, data)?.mode === 'free_chat') handOver(talk)
      } else if (type === ROUTER_EVENTS.DONE) {
        if (readMessageData(RouterDoneSchema, type, data)?.mode === 'free_chat') close('done')
      }
    },
    onClose(talk, end) {
      if (end === 'failed') return report('connect_failed')
      reportEnded(talk, end)
      void invalidateAfterConversationEnd()
      const { duration, spokenTurns } = measureTalk(talk.startedAt)
      if (spokenTurns > 0) {
        talk.practice = countPractice({ type: 'free_chat', duration, practiceData: { spokenTurns } })
      }
    },
    async onHome({ practice }) {
      const newStreak = await practice
      if (newStreak !== undefined && !running()) router.push('/new/streak-completed')
    },
  })

  const reportEnded = ({ startedAt }: ChatTalk, outcome: string) =>
    report('ended', { outcome, duration_seconds: measureTalk(startedAt).duration })

  /** The talk has become a lesson or a roleplay, whose screen goes on with it in the same room. */
  function handOver(talk: ChatTalk) {
    // Nobody is there to go on with it: the learner has just changed their mind.
    if (!useAwaitedHandoff.getState().action) return close()
    reportEnded(talk, 'handoff')
    forget()
    conv.setSpeakPromptText(undefined)
    stage.snapHome()
  }

  const topics = useTopicChoice(conv, active && !isEnding)
  const lobby = useLobby({
    stage,
    active: active && !isEnding,
    running,
    report,
    heading: 'new.chat.title',
    bubbles: BUBBLES,
    bubblesHidden: topics.step !== 'none',
  })
  return {
    active,
    close,
    start: () =>
      begin(NEWCOMER, () => {
        listen()
        stage.enter()
      }),
    topics,
    ...lobby,
    ...(topics.step === 'card' && {
      footer: 'none',
      view: {
        ...lobby.view,
        pose: 'header',
        enableTranscript: false,
        header: { buttonVariant: 'overlay' },
        onBackPress: topics.leaveCard,
      },
    }),
    ...(topics.step !== 'card' && { view: { ...lobby.view, onMenuPress: topics.openSheet } }),
  } satisfies StageFlow & Record<string, unknown>
}
