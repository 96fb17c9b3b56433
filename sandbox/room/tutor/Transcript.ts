import { saveTranscript } from '../../conversations.ts'
import type { Conversation, TranscriptEntry } from '../../conversationTypes.ts'
import type { VoiceRoom } from '../VoiceRoom.ts'

/** Sends the transcript to the app, and stores it for later visits and for the results. */
export class Transcript {
  readonly entries: TranscriptEntry[]
  private readonly room: VoiceRoom
  private readonly conversationId: number

  constructor(room: VoiceRoom, { id, transcript }: Conversation) {
    this.room = room
    this.conversationId = id
    this.entries = transcript
  }

  get hasBegun() {
    return this.entries.some(({ role }) => role === 'assistant')
  }

  get learnerTurns() {
    return this.entries.filter(({ role }) => role === 'user').length
  }

  /** Announces a new turn to the app. Must be called before `write`. */
  announce(id: string, role: TranscriptEntry['role']) {
    this.room.send('new_conversation_item', { id, role })
  }

  write(id: string, role: TranscriptEntry['role'], transcript: string) {
    const known = this.entries.find((entry) => entry.id === id)
    if (!known) this.entries.push({ id: id, role, transcript })
    this.room.send('update_convo_transcript', { id, transcript })
    saveTranscript(this.conversationId, this.entries).catch(console.error)
  }

  /** Adds feedback to an answer of the learner. */
  addFeedback(id: string, feedback: TranscriptEntry['feedback']) {
    const entry = this.entries.find((one) => one.id === id)
    if (entry) entry.feedback = feedback
    this.room.send('update_user_response_feedback', { id, feedback })
  }
}
