/*
 * Holds one conversation: app messages and microphone samples come in, and replies from the script
 * go out as voice, subtitles and transcript entries. A spoken answer ends with `get_response` or
 * silence, a typed one arrives whole, and both lead to `say`, which speaks and then hands the turn
 * back through `startLearnerTurn`. Listening is off while a reply is prepared or spoken. Because
 * `say` waits for synthesis and playback, whatever interrupts it calls `cancelSpeech`, which
 * raises `speechNumber`, and `say` gives up once its own number is outdated.
 */
import { randomUUID } from 'node:crypto'
import { setTimeout as wait } from 'node:timers/promises'
import { z } from 'zod'
import { completeObjective, endConversation, wordBank } from '../../conversations.ts'
import type { Conversation } from '../../conversationTypes.ts'
import { findLastReply } from '../scripts/allLines.ts'
import { createScript } from '../scripts/createScript.ts'
import { GREETING } from '../scripts/lines/freeChat.ts'
import { NOT_HEARD } from '../scripts/lines/smallTalk.ts'
import type { Effect, Reply, Script, ScriptedMessage } from '../scripts/script.ts'
import type { RoomTutor, VoiceRoom } from '../VoiceRoom.ts'
import { synthesise } from '../voice/speech.ts'
import { explain } from './explain.ts'
import { feedbackOn } from './feedback.ts'
import { SpeechDetector } from './SpeechDetector.ts'
import { Transcript } from './Transcript.ts'
import { TutorVoice } from './TutorVoice.ts'

/**
 * Trimmed before the length check, so text of only spaces is rejected.
 */
const TextMessage = z.object({ text: z.string().trim().min(1) })
const DurationMessage = z.object({ duration: z.number().nonnegative().optional() })

/** Time limit for lessons and roleplays, in seconds. */
const TIME_LIMIT_SECONDS = 600
/** Time in ms from the end of a conversation to the message `conversation_ended`. */
const FAREWELL_DELAY_MS = 1000
/** Time in ms from the message `conversation_ended` until the room closes. */
const CLOSING_DELAY_MS = 30_000

/** Shortest speech in ms that the tutor answers. Anything shorter may be a cough. */
const MIN_ANSWERED_MS = 300

/**
 * Talks with the learner, turn by turn. `Script` decides what the tutor says. Like a real tutor, it sends each message
 * once, and before its voice. If the app has problems with that, mend the app.
 */
export class Tutor implements RoomTutor {
  private readonly room: VoiceRoom
  private readonly voice: TutorVoice
  private readonly speechDetector = new SpeechDetector({
    onSpeechStarted: () => this.reportSpeechStart(),
    onTurnEnded: () => this.endTurnBySilence(),
  })
  private conversation: Conversation
  private script: Script
  private transcript: Transcript
  /**
   * Source for `repeat`, and for the answer that `answerSpeech` assumes the learner gave.
   */
  private lastReply: { id: string; reply: Reply } | undefined
  /** Increases whenever speech is cancelled, so that `say` notices that its reply is outdated. */
  private speechNumber = 0
  private isListening = false
  private pauseEnd: PromiseWithResolvers<void> | undefined
  /** The last duration that the app reported, and when. It reports every 15 s. */
  private lastReport = { seconds: 0, at: Date.now() }
  private hasEnded = false

  constructor(room: VoiceRoom, conversation: Conversation) {
    this.room = room
    this.voice = new TutorVoice(room)
    this.conversation = conversation
    this.script = createScript(conversation)
    this.transcript = new Transcript(room, conversation)
    this.lastReply = findLastReply(this.transcript.entries, this.script.language)
  }

  async onLearnerJoined() {
    // A resumed conversation has no opening line, so this call is what turns listening on.
    this.startLearnerTurn()
    const { hasBegun, entries } = this.transcript
    const { objective, kind, language, voice } = this.conversation
    const hasWords = kind === 'lesson' || kind === 'roleplay'
    this.room.send('session_initialized', {
      server_turn_detection_enabled: this.conversation.handsFree,
      is_resumed: hasBegun,
      language,
      voice,
      ...(hasBegun && { transcript: entries }),
      ...(objective && { objective_id: String(objective.id) }),
      ...(hasWords && { word_bank: wordBank(this.conversation), time_limit: TIME_LIMIT_SECONDS }),
    })
    const reply = hasBegun ? null : this.script.open()
    if (reply) await this.say(reply)
  }

  async onMessage(type: string, data: unknown) {
    if (this.hasEnded) return
    switch (type) {
      case 'get_response':
        return this.answerSpeech()
      case 'submit_text_message':
        return this.answer(TextMessage.parse(data).text)
      case 'clear_input_audio':
        return this.speechDetector.reset()
      case 'cancel_response':
        return this.startLearnerTurn()
      case 'pause':
        return this.pause()
      case 'resume':
        return this.endPause()
      case 'repeat':
        // Reusing the id marks this as the same line; `say` also skips the reply's scripted
        // messages then.
        return this.lastReply && this.say(this.lastReply.reply, { repeatedId: this.lastReply.id })
      case 'explain':
        return explain(this.room, data, this.script.language, this.conversation.nativeLanguage)
      case 'duration_update':
        return this.updateDuration(DurationMessage.parse(data).duration)
      case 'end_conversation':
        return this.end(DurationMessage.parse(data).duration)
      case 'token_update':
        return
      default:
        return this.applyEffect((await this.script.receive?.(type, data)) ?? {})
    }
  }

  onMicrophone(samples: Buffer) {
    if (this.isListening) this.speechDetector.addSamples(samples)
  }

  onClosed() {
    this.cancelSpeech()
    this.speechDetector.reset()
  }

  private async answerSpeech() {
    if (!this.speechDetector.hasHeardSpeech) {
      // Keeps the expected answer of the previous reply, because `say` overwrites `lastReply` and
      // the next attempt must still match the same scripted answer.
      return this.say({ tutor: NOT_HEARD, learner: this.lastReply?.reply.learner ?? NOT_HEARD })
    }
    // There is no speech recognition, so assume that the learner gave the scripted answer.
    const { learner } = this.lastReply?.reply ?? GREETING
    return this.answer(learner[this.script.language])
  }

  private async answer(said: string) {
    this.cancelSpeech()
    const id = randomUUID()
    this.transcript.write(id, 'user', said)
    const { kind, nativeLanguage } = this.conversation
    if (kind === 'lesson' || kind === 'roleplay') {
      const { language } = this.script
      this.transcript.addFeedback(id, feedbackOn(said, this.transcript.learnerTurns, { language, nativeLanguage }))
    }
    await this.say(this.script.answer(said, this.transcript.learnerTurns))
  }

  /** Says a reply. When it is repeated, slowly and under the same id. */
  private async say(reply: Reply, { repeatedId }: { repeatedId?: string } = {}) {
    this.cancelSpeech()
    const id = repeatedId ?? randomUUID()
    this.lastReply = { id, reply } // also if the learner interrupts it before the first word
    // Read after the `cancelSpeech` above, which raises it: from 4 to 5, say. A later interruption
    // makes it 6, and both checks below then return.
    const speechNumber = this.speechNumber
    const { language, tip } = this.script
    const text = reply.tutor[language]
    const { voice } = this.conversation
    const speech = await synthesise({ text, language, voice, isSlow: !!repeatedId, form: 'packets' })
    // A pause during synthesis holds the reply here. `cancelSpeech` also resolves this promise, so
    // an outdated reply leaves at the next line instead of waiting forever.
    await this.pauseEnd?.promise
    if (speechNumber !== this.speechNumber) return

    this.room.send('ai_response_started')
    // Written only now, so a reply cancelled during synthesis leaves no transcript entry.
    this.transcript.write(id, 'assistant', text)
    if (!repeatedId) for (const message of reply.messages ?? []) this.sendScripted(message)
    this.room.send('audio_generation_complete')
    await this.voice.say({ speech, text })
    // `voice.say` also resolves when stopped, and an interrupted reply must not start a turn or
    // end the conversation.
    if (speechNumber !== this.speechNumber) return

    if (tip && !reply.isLast) this.room.send(tip, { tip: reply.learner[language] })
    this.startLearnerTurn()
    if (reply.isLast) await this.end()
  }

  private sendScripted({ type, data }: ScriptedMessage) {
    // Not awaited: the app gets its message at once, and a failure is only logged.
    if (type === 'objective_complete') completeObjective(this.conversation.id).catch(console.error)
    this.room.send(type, data)
  }

  private async applyEffect({ messages = [], reply, next }: Effect) {
    if (next) {
      this.cancelSpeech()
      // Must come before the switch, while the id and `duration` still belong to the old
      // conversation.
      await endConversation(this.conversation.id, this.duration)
      this.conversation = next
      this.script = createScript(next)
      this.transcript = new Transcript(this.room, next)
      this.lastReply = undefined
      this.lastReport = { seconds: 0, at: Date.now() }
    }
    for (const message of messages) this.sendScripted(message)
    if (next) await this.onLearnerJoined()
    if (reply) await this.say(reply)
  }

  private updateDuration(seconds = this.duration) {
    this.lastReport = { seconds, at: Date.now() }
  }

  private get duration() {
    // Extrapolates from the last report: 45 s reported 7.4 s ago gives 52.
    return Math.round(this.lastReport.seconds + (Date.now() - this.lastReport.at) / 1000)
  }

  private async end(duration = this.duration) {
    // Set before the first `await`, so that messages arriving meanwhile, such as a second
    // `end_conversation`, are ignored.
    this.hasEnded = true
    this.cancelSpeech()
    await endConversation(this.conversation.id, duration)
    await wait(FAREWELL_DELAY_MS)
    this.room.send('conversation_ended')
    setTimeout(() => this.room.delete(), CLOSING_DELAY_MS)
  }

  private reportSpeechStart() {
    if (this.conversation.handsFree) this.room.send('user_speech_started')
  }

  private endTurnBySilence() {
    if (!this.conversation.handsFree || !this.isListening) return
    // A 250 ms sound is dropped and the learner keeps the turn; exactly 300 ms is answered.
    if (this.speechDetector.speechMs < MIN_ANSWERED_MS) return this.speechDetector.reset()
    this.room.send('user_speech_stopped')
    // Nothing awaits this callback's work, so errors must be caught here.
    this.answerSpeech().catch(console.error)
  }

  private startLearnerTurn() {
    this.cancelSpeech()
    this.speechDetector.reset()
    // Must follow `cancelSpeech`, which turns listening off.
    this.isListening = true
  }

  /**
   * Stopping the voice and ending the pause both release a waiting `say`, which continues only
   * after this method has finished and so sees the new number.
   */
  private cancelSpeech() {
    this.speechNumber += 1
    this.isListening = false
    this.voice.stop()
    this.endPause()
  }

  private pause() {
    // A second pause keeps the first promise; replacing it would strand a `say` that already waits
    // on it.
    this.pauseEnd ??= Promise.withResolvers<void>()
    this.speechDetector.reset()
    this.voice.pause()
  }

  /**
   * Harmless without a pause. `TutorVoice.stop` leaves its paused flag set, so without `resume`
   * the next reply would stay silent.
   */
  private endPause() {
    this.pauseEnd?.resolve()
    this.pauseEnd = undefined
    this.voice.resume()
  }
}
