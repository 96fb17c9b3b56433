/*
 * Turns the agent's untyped first message into complete session info, with a default for each
 * missing field.
 */
import { z } from 'zod'
import { VOICES } from '@/core/constants'
import { getUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { SessionInitializedPayloadSchema } from '@/voice/room/roomMessages'
import type { ClassicSessionInfo } from './conversationOptions'

/**
 * A missing or unknown voice becomes `sage` instead of throwing.
 */
const VoiceSchema = z.enum(VOICES).catch('sage')

/** Reads the message with which the agent starts the session. */
export function readSession(data: unknown) {
  // An invalid message is treated like an empty one: no time limit, no objective and not resumed.
  const payload = SessionInitializedPayloadSchema.safeParse(data).data ?? {}
  const session: ClassicSessionInfo = {
    language: payload.language ?? getUserActiveLanguage()?.language ?? 'Spanish',
    voice: VoiceSchema.parse(payload.voice),
    timeLimit: payload.time_limit ?? null,
    objectiveId: payload.objective_id ?? null,
  }
  return { session, isResumed: payload.is_resumed === true }
}
