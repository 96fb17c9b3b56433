import { z } from 'zod'
import { roomFaults } from '../../control/faults.ts'
import type { Conversation } from '../../conversations.ts'
import { languageCode } from '../../seeds/languages.ts'
import { speak } from '../speak.ts'
import type { RoomGuest, VoiceRoom } from '../VoiceRoom.ts'
import { synthesise } from '../voice/speech.ts'
import { Ear } from './Ear.ts'
import { TutorVoice } from './TutorVoice.ts'

const PreloadMessage = z.object({ cacheForClient: z.array(z.string()) })
const PromptMessage = z.object({ prompt: z.string(), evaluationId: z.string() })
const EvaluationMessage = z.object({ evaluationId: z.string(), target: z.string() })

/** Expected speaking time per letter, in ms. */
const SPEAKING_PACE = 50
/** Share of the answer, from 0 to 1, that the learner must say. */
const ENOUGH = 0.5
/** Letters per chunk of audio. Larger messages are not safe on a data channel. */
const PIECE = 15_000

type Evaluation = {
  evaluationId: string
  /** The words of the answer, each with the space after it. */
  tokens: string[]
  /** Expected speaking time of the answer, in ms. */
  duration: number
  heard: number
}

/** Reads the prompts of vocabulary exercises aloud, and grades answers by how long the learner speaks. */
export class VocabCoach implements RoomGuest {
  private readonly room: VoiceRoom
  private readonly voice: TutorVoice
  private readonly conversation: Conversation
  private readonly ear = new Ear({ speechStarted: () => undefined, turnEnded: () => this.grade() })
  private evaluation: Evaluation | undefined
  private prompt: string | undefined

  constructor(room: VoiceRoom, conversation: Conversation) {
    this.room = room
    this.voice = new TutorVoice(room)
    this.conversation = conversation
  }

  arrived() {
    const { language, voice } = this.conversation
    this.room.send('session_initialized', { language, voice })
  }

  async message(type: string, data: unknown) {
    switch (type) {
      case 'preload_tts':
        return this.preload(PreloadMessage.parse(data).cacheForClient)
      case 'play_prompt':
        return this.play(PromptMessage.parse(data))
      case 'start_evaluation':
        return this.listen(EvaluationMessage.parse(data))
      case 'clear_audio':
        return this.rest()
    }
  }

  microphone(packet: Buffer) {
    if (!this.evaluation) return
    this.ear.hear(packet)
    if (this.ear.hasHeardSpeech) this.follow(this.evaluation)
  }

  closed() {
    this.rest()
    this.ear.close()
  }

  private async preload(texts: string[]) {
    for (const text of texts) {
      const audio = (await speak(text, this.languageOf(text), this.conversation.voice)).toString('base64')
      const stream = this.room.openTextStream('tts_preloaded', { text })
      for (let at = 0; at < audio.length; at += PIECE) stream.write(audio.slice(at, at + PIECE))
      stream.close()
    }
  }

  private async play({ prompt, evaluationId }: z.infer<typeof PromptMessage>) {
    this.rest()
    this.prompt = evaluationId
    const { voice } = this.conversation
    const speech = await synthesise({
      text: prompt,
      language: languageCode(this.languageOf(prompt)),
      voice,
      form: 'packets',
    })
    if (this.prompt !== evaluationId) return
    await this.voice.say({ speech, text: prompt, heard: () => undefined })
    if (this.prompt === evaluationId) this.room.send('prompt_playback_complete', { evaluationId })
  }

  private listen({ evaluationId, target }: z.infer<typeof EvaluationMessage>) {
    this.ear.forget()
    this.evaluation = {
      evaluationId,
      tokens: target.split(/(?<=\s)/),
      duration: target.length * SPEAKING_PACE,
      heard: 0,
    }
  }

  /** Sends the words of the answer one by one while the learner speaks. */
  private follow(evaluation: Evaluation) {
    const { evaluationId, tokens, duration } = evaluation
    const share = Math.min(this.ear.speechTime / duration, 1)
    const heard = Math.ceil(tokens.length * share)
    if (heard > evaluation.heard) {
      evaluation.heard = heard
      this.room.send('transcript_token_snapshot', { evaluationId, tokens: tokens.slice(0, heard) })
    }
    if (share === 1) this.grade()
  }

  private grade() {
    if (!this.evaluation) return
    const { evaluationId, tokens, heard } = this.evaluation
    this.evaluation = undefined
    const isCorrect = heard >= tokens.length * ENOUGH && !roomFaults.wrongAnswers
    this.room.send('evaluation_result', { evaluationId, result: isCorrect ? 'correct' : 'incorrect' })
  }

  private rest() {
    this.prompt = undefined
    this.evaluation = undefined
    this.ear.forget()
    this.voice.stop()
  }

  /** Prompts can also be in the learner's native language. English is recognised by common words. */
  private languageOf(text: string) {
    const { language, nativeLanguage } = this.conversation
    const isEnglish = /\b(the|is|are|a|to|you|I|and|of|my|do|how|what)\b/.test(text)
    return nativeLanguage === 'English' && isEnglish ? nativeLanguage : language
  }
}
