import { randomUUID } from 'node:crypto'
import { setTimeout as wait } from 'node:timers/promises'
import { z } from 'zod'
import { roomFaults } from '../../control/faults.ts'
import { type Conversation, completeObjective, endConversation, saveTranscript, wordBank } from '../../conversations.ts'
import { findAnswerTo } from '../scripts/allLines.ts'
import { createScript } from '../scripts/createScript.ts'
import { NOT_HEARD } from '../scripts/lines/smallTalk.ts'
import type { Effect, Reply, Script, Signal } from '../scripts/script.ts'
import type { RoomGuest, VoiceRoom } from '../VoiceRoom.ts'
import { type Speech, synthesise } from '../voice/speech.ts'
import { Ear } from './Ear.ts'
import { explain } from './explain.ts'
import { subtitlesOf } from './subtitles.ts'
import { TutorVoice } from './TutorVoice.ts'

const TextMessage = z.object({ text: z.string().trim().min(1) })
const DurationMessage = z.object({ duration: z.number().nonnegative() })

/** All speech of an answer is "generated" so long after its first word. */
const GENERATION_TIME = 800
/** From the end of a conversation until the tutor says so. */
const FAREWELL_TIME = 1000
/** After that the app has all it needs, and the room closes. */
const CLOSING_TIME = 30_000

/** Takes turns with the learner, following the script of the conversation's kind. */
export class Tutor implements RoomGuest {
  private readonly room: VoiceRoom
  private readonly voice: TutorVoice
  private readonly ear = new Ear({
    speechStarted: () => this.noticeSpeech(),
    turnEnded: () => this.endTurnBySilence(),
  })
  private conversation: Conversation
  private script: Script
  private opening: { reply: Reply; speech: Promise<Speech> } | undefined
  private last: { id: string; reply: Reply } | undefined
  /** Counts what the tutor sets out to say: whatever is no longer the newest stays unsaid. */
  private newest = 0
  /** Goes out with the next words that are heard, even if the learner cuts off those it belongs to. */
  private readonly unsent: Signal[] = []
  private isListening = false
  private paused: PromiseWithResolvers<void> | undefined
  private startedAt = Date.now()
  private awaitsNewScreen = false
  private hasEnded = false

  constructor(room: VoiceRoom, conversation: Conversation) {
    this.room = room
    this.voice = new TutorVoice(room)
    this.conversation = conversation
    this.script = createScript(conversation)
    this.prepareOpening()
  }

  async arrived() {
    this.listen()
    const { isResumed } = this
    const { transcript, objective, kind, handsFree, language, voice } = this.conversation
    const hasWords = kind === 'lesson' || kind === 'roleplay'
    this.room.send('session_initialized', {
      server_turn_detection_enabled: handsFree,
      is_resumed: isResumed,
      language,
      voice,
      ...(isResumed && { transcript }),
      ...(objective && { objective_id: String(objective.id) }),
      ...(hasWords && { word_bank: wordBank(this.conversation) }),
    })
    const opening = isResumed ? null : this.script.open()
    if (opening) await this.say(opening)
  }

  private get isResumed() {
    return this.conversation.transcript.some(({ role }) => role === 'assistant')
  }

  /** Its first words are ready by the time that the learner has joined. */
  private prepareOpening() {
    const opening = this.isResumed ? null : this.script.open()
    if (!opening) return
    this.opening = { reply: opening, speech: this.pronounce(opening) }
    // Whoever says it hears of the failure.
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
        return this.startOnNewScreen(DurationMessage.parse(data).duration)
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
    // Nothing here understands speech: the learner is taken to have said what fits.
    const { language } = this.script
    const said = this.last?.reply.learner ?? findAnswerTo(this.conversation.transcript, language)
    return this.answer(said[language])
  }

  private async answer(said: string) {
    this.dropSpeech()
    const id = randomUUID()
    this.room.send('new_conversation_item', { id, role: 'user' })
    this.write({ id, role: 'user', transcript: said })
    const turn = this.conversation.transcript.filter(({ role }) => role === 'user').length
    await this.say(this.script.answer(said, turn))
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
    this.room.send('new_conversation_item', { id, role: 'assistant' })
    const stream = this.room.openTextStream('brimo.subtitles')
    let isWritten = false
    const write = () => {
      if (!isWritten) this.write({ id, role: 'assistant', transcript: text })
      isWritten = true
    }
    // While the voice is heard: in silence the app would take the turn as over at once.
    const complete = () => {
      write()
      for (const signal of this.unsent.splice(0)) this.signal(signal)
      this.room.send('audio_generation_complete')
    }
    const subtitles = subtitlesOf(text, speech.words).map(({ at, words }) => ({
      at,
      act: () => stream.write(JSON.stringify({ words })),
    }))
    const cues = [...subtitles, { at: Math.min(speech.duration / 2, GENERATION_TIME), act: complete }]
    await this.voice.say(
      speech.packets,
      cues.sort((one, other) => one.at - other.at),
    )
    write()
    stream.close()
    if (number !== this.newest) return

    if (tip) this.room.send(tip, { tip: reply.learner[language] })
    this.listen()
    if (roomFaults.endsByItself) await this.end((Date.now() - this.startedAt) / 1000)
  }

  /** The text of a turn, for the app and for a later return. */
  private write(item: Conversation['transcript'][number]) {
    const { id, transcript } = this.conversation
    const known = transcript.findIndex((other) => other.id === item.id)
    if (known < 0) transcript.push(item)
    else transcript[known] = item
    this.room.send('update_convo_transcript', { id: item.id, transcript: item.transcript })
    saveTranscript(id, transcript).catch(console.error)
  }

  private signal({ type, data }: Signal) {
    if (type === 'objective_complete') completeObjective(this.conversation.id).catch(console.error)
    this.room.send(type, data)
  }

  private async carryOut({ signals = [], reply, next }: Effect) {
    if (next) {
      this.dropSpeech()
      this.conversation = next
      this.script = createScript(next)
      this.last = undefined
      this.prepareOpening()
      this.awaitsNewScreen = true
    }
    for (const signal of signals) this.signal(signal)
    if (reply) await this.say(reply)
  }

  /** After a hand-over the next screen reports for duty with a duration of 0; before, it would miss the start. */
  private async startOnNewScreen(duration: number) {
    if (!this.awaitsNewScreen || duration > 0) return
    this.awaitsNewScreen = false
    this.startedAt = Date.now()
    await this.arrived()
  }

  private async end(duration: number) {
    this.hasEnded = true
    this.dropSpeech()
    await endConversation(this.conversation.id, Math.round(duration))
    await wait(FAREWELL_TIME)
    if (!roomFaults.silentEnd) this.room.send('conversation_ended')
    setTimeout(() => this.room.delete(), CLOSING_TIME)
  }

  private noticeSpeech() {
    if (this.conversation.handsFree) this.room.send('user_speech_started')
  }

  private endTurnBySilence() {
    if (!this.conversation.handsFree || !this.isListening) return
    this.room.send('user_speech_stopped')
    this.answerSpeech().catch(console.error)
  }

  /** The learner has the turn. */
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
    // Paused in the very moment the answer ended: without this the app would wait for more.
    if (this.isListening) this.room.send('audio_generation_complete')
  }

  private letGo() {
    this.paused?.resolve()
    this.paused = undefined
    this.voice.release()
  }
}
