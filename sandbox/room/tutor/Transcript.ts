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

  /** Like a real tutor, announces each turn before its text. A repeated answer keeps its id. */
  write(id: string, role: TranscriptEntry['role'], transcript: string) {
    if (!this.entries.some((entry) => entry.id === id)) this.entries.push({ id, role, transcript })
    this.room.send('new_conversation_item', { id, role })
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
