import { z } from 'zod'
import { FeedbackSchema } from '@/core/records/conversation'

/** A message between the app and the agent, in either direction: UTF-8 JSON, sent reliably, without a topic. */
export const VoiceRoomMessageSchema = z.object({ type: z.string(), data: z.unknown().optional() })
export type VoiceRoomMessage = z.infer<typeof VoiceRoomMessageSchema>

/** The messages from the app to the agent. `undefined`: the message has no data. */
type ClientMessages = {
  /** The learner has finished speaking. */
  get_response: undefined
  submit_text_message: { text: string }
  cancel_response: undefined
  pause: undefined
  resume: undefined
  /** Discards what the learner has said so far in this turn. */
  clear_input_audio: undefined
  duration_update: { duration: number }
  end_conversation: { duration: number }
  repeat: undefined
  explain: { previous_response: string; request_id: string }
  token_update: { token: string }

  select_topic: { mode: TopicMode } & ({ topicId: number | string } | { userTopicId: number | string })
  confirm_router: Record<string, never>
  cancel_router: Record<string, never> | undefined
  start_onboarding_conversation: undefined

  play_prompt: { prompt: string; evaluationId: string }
  start_evaluation: { evaluationId: string; prompt: string; target: string; isOpenEnded?: true }
  clear_audio: undefined
  preload_tts: { prompts: string[]; cacheForClient: string[] }
}

type TopicMode = 'roleplay' | 'lesson'

export type SendData = <Type extends keyof ClientMessages>(
  type: Type,
  ...data: undefined extends ClientMessages[Type] ? [data?: ClientMessages[Type]] : [data: ClientMessages[Type]]
) => void

/** The agent sends some numbers as strings. */
const NumberSchema = z.union([
  z.number(),
  z
    .string()
    .trim()
    .regex(/^\d+(\.\d+)?$/)
    .transform(Number),
])

/** One turn of the learner or the tutor. `transcript` is missing while the text is not ready. */
export const TranscriptItemSchema = z.object({
  id: z.string().min(1).optional().catch(undefined),
  /** "user" or "assistant". Other roles are not shown. */
  role: z.string(),
  transcript: z.string().optional().catch(undefined),
  feedback: FeedbackSchema.optional().catch(undefined),
})

/** Sent when the agent is ready. A field with an invalid value counts as missing. */
export const SessionInitializedPayloadSchema = z.looseObject({
  server_turn_detection_enabled: z.boolean().optional().catch(undefined),
  is_resumed: z.boolean().optional().catch(undefined),
  /** The conversation so far. Check each element with `TranscriptItemSchema`. */
  transcript: z.array(z.unknown()).optional().catch(undefined),
  word_bank: z.array(z.unknown()).optional().catch(undefined),
  /** In seconds. */
  time_limit: NumberSchema.refine((seconds) => seconds >= 0)
    .optional()
    .catch(undefined),
  language: z.string().optional().catch(undefined),
  voice: z.string().optional().catch(undefined),
  objective_id: NumberSchema.optional().catch(undefined),
})

/** The objective that a message is about, which may not be the one that the app requested. */
export const ObjectiveMessageSchema = z.object({ objective_id: NumberSchema.optional().catch(undefined) }).catch({})

export const TranscriptUpdateSchema = z.object({ id: z.string().min(1), transcript: z.string() })
export const FeedbackUpdateSchema = z.object({ id: z.string().min(1), feedback: FeedbackSchema })

/** The next words of the tutor's answer. White space is an element of its own. */
export const SubtitleChunkSchema = z.object({ words: z.array(z.string()) })
export type SubtitleChunk = z.infer<typeof SubtitleChunkSchema>

export const SUBTITLES_TOPIC = 'brimo.subtitles'
/** Topic for speech that is sent before the app needs it. The attribute `text` has the spoken text. */
export const PRELOADED_SPEECH_TOPIC = 'tts_preloaded'
