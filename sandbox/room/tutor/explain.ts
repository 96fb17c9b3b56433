/*
 * Streams an explanation to the app in small pieces, then sends a closing message with the same
 * request id.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { z } from 'zod'
import { explainLine } from '../scripts/allLines.ts'
import type { ScriptLanguage } from '../scripts/script.ts'
import type { VoiceRoom } from '../VoiceRoom.ts'

const ExplainMessage = z.object({ previous_response: z.string(), request_id: z.string() })
const TOKEN_TIME = 20

/** Sends an explanation of a line of the tutor, word by word. */
export async function explain(room: VoiceRoom, data: unknown, language: ScriptLanguage, nativeLanguage: string) {
  const { previous_response, request_id } = ExplainMessage.parse(data)
  // Splits after each space, so "Hola amigo" becomes "Hola " and "amigo", and joining the tokens
  // restores the text.
  for (const token of explainLine(previous_response, language, nativeLanguage).split(/(?<=\s)/)) {
    await wait(TOKEN_TIME)
    room.send('explain_stream', { request_id, token })
  }
  room.send('explain_stream_done', { request_id })
}
