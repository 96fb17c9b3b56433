import { z } from 'zod'

/** Every data message of a voice room, both ways: UTF-8 JSON, sent reliably, without a topic. */
export const VoiceRoomMessageSchema = z.object({ type: z.string(), data: z.unknown().optional() })
export type VoiceRoomMessage = z.infer<typeof VoiceRoomMessageSchema>

/** What the app tells the tutor agent. `undefined` stands for a message without data. */
type ClientMessages = {
  /** The learner's spoken turn ended. */
  get_response: undefined
  submit_text_message: { text: string }
  cancel_response: undefined
  pause: undefined
  resume: undefined
  /** Forget what the learner has said so far in this turn. */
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

/** The agent writes some numbers as decimal text. */
const NumberSchema = z.union([
  z.number(),
  z
    .string()
    .trim()
    .regex(/^\d+(\.\d+)?$/)
    .transform(Number),
])

/** A turn of either speaker. Without a transcript it is announced, but not final. */
export const TranscriptItemSchema = z.object({
  id: z.string().min(1).optional().catch(undefined),
  /** "user" or "assistant"; others are not shown. */
  role: z.string(),
  transcript: z.string().optional().catch(undefined),
})

/** The agent is present. A field of the wrong kind counts as absent; the others still hold. */
export const SessionInitializedPayloadSchema = z.looseObject({
  server_turn_detection_enabled: z.boolean().optional().catch(undefined),
  is_resumed: z.boolean().optional().catch(undefined),
  /** The conversation so far; each element is checked as a `TranscriptItem` by its reader. */
  transcript: z.array(z.unknown()).optional().catch(undefined),
  word_bank: z.array(z.unknown()).optional().catch(undefined),
  /** Seconds. */
  time_limit: NumberSchema.refine((seconds) => seconds >= 0)
    .optional()
    .catch(undefined),
  language: z.string().optional().catch(undefined),
  voice: z.string().optional().catch(undefined),
  objective_id: NumberSchema.optional().catch(undefined),
})
export type SessionInitializedPayload = z.infer<typeof SessionInitializedPayloadSchema>

/** The tutor has seen the learner reach the objective. It may be another than the app asked for. */
export const ObjectiveCompleteSchema = z.object({ objective_id: NumberSchema.optional().catch(undefined) }).catch({})

export const TranscriptUpdateSchema = z.object({ id: z.string().min(1), transcript: z.string() })

/** The next words of the tutor's answer; white space is a word of its own. */
export const SubtitleChunkSchema = z.object({ words: z.array(z.string()) })
export type SubtitleChunk = z.infer<typeof SubtitleChunkSchema>

export const SUBTITLES_TOPIC = 'brimo.subtitles'
/** Speech for a prompt (attribute `text`), sent ahead so that it plays without a request. */
export const PRELOADED_SPEECH_TOPIC = 'tts_preloaded'
