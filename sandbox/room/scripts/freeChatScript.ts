/*
 * Chooses each reply by keywords in what the learner said, and falls back to small talk. A
 * proposal from `answer` or a `select_topic` message from the app is kept in `nextTopic`.
 * `confirm_router` then turns it into a new conversation, which is returned as `next`, while
 * `cancel_router` drops it.
 */
import { z } from 'zod'
import { createTopicConversation } from '../../conversations.ts'
import type { Conversation } from '../../conversationTypes.ts'
import { translateCourseTo } from '../../course/inSpanish.ts'
import { languageCode } from '../../seeds/languages.ts'
import { GOODBYE, GREETING, LESSON_IDEA, QUESTION, ROLEPLAY_IDEA, STAY } from './lines/freeChat.ts'
import { SMALL_TALK } from './lines/smallTalk.ts'
import { lineAtTurn } from './sceneScript.ts'
import type { Effect, Reply, Script } from './script.ts'

const SelectTopicMessage = z.object({
  mode: z.enum(['lesson', 'roleplay']),
  topicId: z.number().optional(),
  userTopicId: z.number().optional(),
})

const ROLEPLAY = {
  title: 'A small café',
  description: 'Order something to drink and to eat, and pay.',
  userRole: 'Customer',
  aiRole: 'Waiter',
}
const LESSON = {
  title: 'Phrases for the market',
  description: 'Ask for fruit, understand the price and say what else you need.',
}

/**
 * Taken from the function's second parameter, so that the two cannot drift apart.
 */
type NextTopic = Parameters<typeof createTopicConversation>[1]

/** Small talk that can lead to a lesson or a roleplay. */
export function freeChatScript(conversation: Conversation): Script {
  let nextTopic: NextTopic | null = null

  function propose(mode: 'lesson' | 'roleplay'): Reply {
    const proposal = mode === 'lesson' ? LESSON : ROLEPLAY
    // Keeps the English proposal for creating the conversation; only the copy for the app is
    // translated.
    nextTopic = { mode, proposal }
    const params = translateCourseTo(conversation.nativeLanguage, proposal)
    return {
      ...(mode === 'lesson' ? LESSON_IDEA : ROLEPLAY_IDEA),
      messages: [{ type: 'router_proposed', data: { mode: 'free_chat', action: `start_${mode}`, params } }],
    }
  }

  async function confirm(): Promise<Effect> {
    if (!nextTopic) return {}
    // Read before the await, because another message could replace `nextTopic` in the meantime.
    const { mode } = nextTopic
    const next = await createTopicConversation(conversation, nextTopic)
    if (!next) return {}
    const params = { fromMode: 'free_chat', toMode: mode, conversationId: next.id }
    return {
      next,
      messages: [{ type: 'router_applied', data: { mode: 'free_chat', action: `start_${mode}`, params } }],
    }
  }

  return {
    language: languageCode(conversation.language),
    open: () => GREETING,
    answer(said, turn) {
      // The first match wins: "a question about the role-play" proposes a roleplay.
      if (/role.?play|juego de rol|jeu de rôle|rollenspiel|gioco di ruolo|역할/i.test(said)) return propose('roleplay')
      if (/phrase|frases|sätze|frasi|표현/i.test(said)) return propose('lesson')
      if (/question|pregunta|frage|domanda|질문/i.test(said)) return QUESTION
      // The Korean word stands outside `\b`, which knows only ASCII word characters and would find
      // no boundary next to Hangul.
      if (/\b(bye|adiós|au revoir|tschüss|arrivederci|tchau)\b|안녕히/i.test(said)) {
        const data = { mode: 'free_chat', reason: 'goodbye', applied: false }
        return { ...GOODBYE, messages: [{ type: 'router_done', data }] }
      }
      // The greeting comes before turn 1, so turn 1 gets the first line, and turn 6 gets it again,
      // as there are five. Turn 0 would give index -1 and no line.
      return lineAtTurn(SMALL_TALK, turn - 1)
    },
    async receive(type, data) {
      switch (type) {
        case 'select_topic': {
          // Throws on invalid data, and then the earlier topic stays in place.
          nextTopic = SelectTopicMessage.parse(data)
          return { messages: [{ type: 'handoff_ready', data: { mode: nextTopic.mode } }] }
        }
        case 'confirm_router':
          return confirm()
        case 'cancel_router':
          nextTopic = null
          return { reply: STAY }
        default:
          return {}
      }
    },
  }
}
