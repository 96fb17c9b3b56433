import { randomUUID } from 'node:crypto'
import { setTimeout as wait } from 'node:timers/promises'
import { z } from 'zod'
import { roomFaults } from '../../control/faults.ts'
import { type Conversation, completeObjective, endConversation, wordBank } from '../../conversations.ts'
import { findAnswerTo } from '../scripts/allLines.ts'
import { createScript } from '../scripts/createScript.ts'
import { NOT_HEARD } from '../scripts/lines/smallTalk.ts'
import type { Effect, Reply, Script, Signal } from '../scripts/script.ts'
import type { RoomGuest, VoiceRoom } from '../VoiceRoom.ts'
import { type Speech, synthesise } from '../voice/speech.ts'
import { Ear } from './Ear.ts'
import { explain } from './explain.ts'
import { feedbackOn } from './feedback.ts'
import { Transcript } from './Transcript.ts'
import { TutorVoice } from './TutorVoice.ts'

const TextMessage = z.object({ text: z.string().trim().min(1) })
const DurationMessage = z.object({ duration: z.number().nonnegative().optional() })

/** Time limit for lessons and roleplays, in seconds. */
const TIME_LIMIT = 600
/** Time in ms from the end of a conversation to the message `conversation_ended`. */
const FAREWELL_TIME = 1000
/** Time in ms from the message `conversation_ended` until the room closes. */
const CLOSING_TIME = 30_000
/**
 * Longest time in ms to add to the last reported duration. The app reports every 15 s, except while the device
 * sleeps.
 */
const LONGEST_UNREPORTED_TIME = 30_000

/** Talks with the learner, turn by turn. `Script` decides what the tutor says. */
export class Tutor implements RoomGuest {
  private readonly room: VoiceRoom
  private readonly voice: TutorVoice
  private readonly ear = new Ear({
    speechStarted: () => this.noticeSpeech(),
    turnEnded: () => this.endTurnBySilence(),
  })
  private conversation: Conversation
  private script: Script
  private transcript: Transcript
  private opening: { reply: Reply; speech: Promise<Speech> } | undefined
  private last: { id: string; reply: Reply } | undefined
  /** Increases whenever speech is cancelled, so that `speak` notices that its reply is outdated. */
  private newest = 0
  /**
   * Messages to send once the tutor is audible. If the learner interrupts a reply before that, they go with the next
   * one.
   */
  private readonly unsent: Signal[] = []
  private isListening = false
  private paused: PromiseWithResolvers<void> | undefined
  /** The last duration that the app reported, and when. The app's clock stops while the device sleeps. */
  private report = { seconds: 0, at: Date.now() }
  /** Duration before the app was reloaded, which resets its clock to 0. */
  private earlierSeconds = 0
  private awaitsNewScreen = false
  private hasEnded = false

  constructor(room: VoiceRoom, conversation: Conversation) {
    this.room = room
    this.voice = new TutorVoice(room)
    this.conversation = conversation
    this.script = createScript(conversation)
    this.transcript = new Transcript(room, conversation)
    this.prepareOpening()
  }

  async arrived() {
    this.listen()
    const { hasBegun, entries } = this.transcript
    const { objective, kind, language, voice } = this.conversation
    const hasWords = kind === 'lesson' || kind === 'roleplay'
    this.room.send('session_initialized', {
      server_turn_detection_enabled: this.detectsTurns,
      is_resumed: hasBegun,
      language,
      voice,
      ...(hasBegun && { transcript: entries }),
      ...(objective && { objective_id: String(objective.id) }),
      ...(hasWords && { word_bank: wordBank(this.conversation), time_limit: TIME_LIMIT }),
    })
    const opening = hasBegun ? null : this.script.open()
    if (opening) await this.say(opening)
  }

  /** Synthesises the first reply while the learner is still joining. */
  private prepareOpening() {
    const opening = this.transcript.hasBegun ? null : this.script.open()
    if (!opening) return
    this.opening = { reply: opening, speech: this.pronounce(opening) }
    // Avoids an unhandled rejection: `speak` awaits the same promise and throws the error.
    this.opening.speech.catch(() => undefined)
  }

  private pronounce(reply: Reply, isSlow = false) {
    const { language } = this.script
    const { voice } = this.conversation
    return synthesise({ text: reply.tutor[language], language, voice, isSlow, form: 'packets' })
  }

  async message(type: string, data: unknown) {
    if (this.hasEnded) return
    switch (type) {
      case 'get_response':
        return this.answerSpeech()
      case 'submit_text_message':
        return this.answer(TextMessage.parse(data).text)
      case 'clear_input_audio':
        return this.ear.forget()
      case 'cancel_response':
        return this.listen()
      case 'pause':
        return this.pause()
      case 'resume':
        return this.resume()
      case 'repeat':
        return this.last && this.speak({ ...this.last, isRepeated: true })
      case 'explain':
        return explain(this.room, data, this.script.language)
      case 'duration_update':
        return this.noteDuration(DurationMessage.parse(data).duration)
      case 'end_conversation':
        return this.end(DurationMessage.parse(data).duration)
      case 'token_update':
        return
      default:
        return this.carryOut((await this.script.receive?.(type, data)) ?? {})
    }
  }

  microphone(packet: Buffer) {
    if (this.isListening) this.ear.hear(packet)
  }

  closed() {
    this.dropSpeech()
    this.ear.close()
  }

  private async answerSpeech() {
    if (!this.ear.hasHeardSpeech) {
      return this.say({ tutor: NOT_HEARD, learner: this.last?.reply.learner ?? NOT_HEARD })
    }
    // There is no speech recognition, so assume that the learner gave the scripted answer.
    const { language } = this.script
    const said = this.last?.reply.learner ?? findAnswerTo(this.transcript.entries, language)
    return this.answer(said[language])
  }

  private async answer(said: string) {
    this.dropSpeech()
    const id = randomUUID()
    this.transcript.announce(id, 'user')
    this.transcript.write(id, 'user', said)
    const { kind } = this.conversation
    if (kind === 'lesson' || kind === 'roleplay') {
      this.transcript.comment(id, feedbackOn(said, this.transcript.learnerTurns, this.script.language))
    }
    await this.say(this.script.answer(said, this.transcript.learnerTurns))
  }

  private async say(reply: Reply) {
    await this.speak({ id: randomUUID(), reply, isRepeated: false })
  }

  private async speak({ id, reply, isRepeated }: { id: string; reply: Reply; isRepeated: boolean }) {
    this.dropSpeech()
    const number = this.newest
    if (!isRepeated) this.unsent.push(...(reply.signals ?? []))
    const { language, tip } = this.script
    const text = reply.tutor[language]
    const isPrepared = this.opening?.reply === reply && !isRepeated
    const speech = await (isPrepared ? this.opening!.speech : this.pronounce(reply, isRepeated))
    this.opening = undefined
    await this.paused?.promise
    await this.room.whenLearnerPresent()
    if (number !== this.newest) return

    this.last = { id, reply }
    this.room.send('ai_response_started')
    this.transcript.announce(id, 'assistant')
    let isWritten = false
    const write = () => {
      if (!isWritten) this.transcript.write(id, 'assistant', text)
      isWritten = true
    }
    const heard = () => {
      write()
      for (const signal of this.unsent.splice(0)) this.signal(signal)
      // Must be sent while the tutor is audible. During silence, the app would end the tutor's turn at once.
      this.room.send('audio_generation_complete')
    }
    await this.voice.say({ speech, text, heard })
    write()
    if (number !== this.newest) return

    if (tip && !reply.isLast) this.room.send(tip, { tip: reply.learner[language] })
    this.listen()
    if (reply.isLast || roomFaults.endsByItself) await this.end()
  }

  private signal({ type, data }: Signal) {
    if (type === 'objective_complete') completeObjective(this.conversation.id).catch(console.error)
    this.room.send(type, data)
  }

  private async carryOut({ signals = [], reply, next }: Effect) {
    if (next) {
      this.dropSpeech()
      this.unsent.length = 0
      await endConversation(this.conversation.id, this.earlierSeconds + this.duration)
      this.conversation = next
      this.script = createScript(next)
      this.transcript = new Transcript(this.room, next)
      this.last = undefined
      this.prepareOpening()
      this.awaitsNewScreen = true
    }
    for (const signal of signals) this.signal(signal)
    if (reply) await this.say(reply)
  }

  private async noteDuration(seconds = this.duration) {
    if (seconds < this.report.seconds) this.earlierSeconds += this.report.seconds
    this.report = { seconds, at: Date.now() }
    // After a handoff, the next screen first reports a duration of 0. Messages sent before that would be lost.
    if (!this.awaitsNewScreen || seconds !== 0) return
    this.awaitsNewScreen = false
    this.earlierSeconds = 0
    await this.arrived()
  }

  private get duration() {
    const unreported = Math.min(Date.now() - this.report.at, LONGEST_UNREPORTED_TIME)
    return Math.round(this.report.seconds + unreported / 1000)
  }

  private async end(duration = this.duration) {
    this.hasEnded = true
    this.dropSpeech()
    await endConversation(this.conversation.id, this.earlierSeconds + duration)
    await wait(FAREWELL_TIME)
    if (!roomFaults.silentEnd) this.room.send('conversation_ended')
    setTimeout(() => this.room.delete(), CLOSING_TIME)
  }

  private get detectsTurns() {
    return this.conversation.handsFree && !roomFaults.missesTurns
  }

  private noticeSpeech() {
    if (this.detectsTurns) this.room.send('user_speech_started')
  }

  private endTurnBySilence() {
    if (!this.detectsTurns || !this.isListening) return
    this.room.send('user_speech_stopped')
    this.answerSpeech().catch(console.error)
  }

  /** Gives the turn to the learner. */
  private listen() {
    this.dropSpeech()
    this.ear.forget()
    this.isListening = true
  }

  private dropSpeech() {
    this.newest += 1
    this.isListening = false
    this.voice.stop()
    this.letGo()
  }

  private pause() {
    this.paused ??= Promise.withResolvers<void>()
    this.voice.hold()
  }

  private resume() {
    this.letGo()
    // If the reply ended just as the app paused, the app has missed it and would keep waiting.
    if (this.isListening) this.room.send('audio_generation_complete')
  }

  private letGo() {
    this.paused?.resolve()
    this.paused = undefined
    this.voice.release()
  }
}
