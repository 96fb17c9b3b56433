import { z } from 'zod'
import type { Conversation } from '../../conversationTypes.ts'
import { isTranslation } from '../../course/translate.ts'
import { languageCode } from '../../seeds/languages.ts'
import { synthesiseWav } from '../synthesiseWav.ts'
import type { RoomTutor, VoiceRoom } from '../VoiceRoom.ts'
import { synthesise } from '../voice/speech.ts'
import { SpeechDetector } from './SpeechDetector.ts'
import { TutorVoice } from './TutorVoice.ts'

const PreloadMessage = z.object({ cacheForClient: z.array(z.string()) })
const PromptMessage = z.object({ prompt: z.string(), evaluationId: z.string() })
const EvaluationMessage = z.object({ evaluationId: z.string(), target: z.string() })

/** Expected speaking time per letter, in ms. */
const MS_PER_LETTER = 50
/** Share of the answer, from 0 to 1, that the learner must say. */
const PASSING_SHARE = 0.5
/** Letters per chunk of audio. Larger messages are not safe on a data channel. */
const CHUNK_LENGTH = 15_000

type Evaluation = {
  evaluationId: string
  /** The words of the answer, each with the space after it. */
  tokens: string[]
  /** Expected speaking time of the answer, in ms. */
  speakingMs: number
  heardTokens: number
}

/** Reads the prompts of vocabulary exercises aloud, and grades answers by how long the learner speaks. */
export class VocabCoach implements RoomTutor {
  private readonly room: VoiceRoom
  private readonly voice: TutorVoice
  private readonly conversation: Conversation
  private readonly speechDetector = new SpeechDetector({ onTurnEnded: () => this.grade() })
  private evaluation: Evaluation | undefined
  private prompt: string | undefined

  constructor(room: VoiceRoom, conversation: Conversation) {
    this.room = room
    this.voice = new TutorVoice(room)
    this.conversation = conversation
  }

  onLearnerJoined() {
    const { language, voice } = this.conversation
    this.room.send('session_initialized', { language, voice })
  }

  async onMessage(type: string, data: unknown) {
    switch (type) {
      case 'preload_tts':
        return this.preload(PreloadMessage.parse(data).cacheForClient)
      case 'play_prompt':
        return this.playPrompt(PromptMessage.parse(data))
      case 'start_evaluation':
        return this.startEvaluation(EvaluationMessage.parse(data))
      case 'clear_audio':
        return this.reset()
    }
  }

  onMicrophone(samples: Buffer) {
    if (!this.evaluation) return
    this.speechDetector.addSamples(samples)
    if (this.speechDetector.hasHeardSpeech) this.sendProgress(this.evaluation)
  }

  onClosed() {
    this.reset()
  }

  private async preload(texts: string[]) {
    for (const text of texts) {
      const audio = (await synthesiseWav(text, this.guessLanguage(text), this.conversation.voice)).toString('base64')
      const stream = this.room.openTextStream('tts_preloaded', { text })
      for (let at = 0; at < audio.length; at += CHUNK_LENGTH) stream.write(audio.slice(at, at + CHUNK_LENGTH))
      stream.close()
    }
  }

  private async playPrompt({ prompt, evaluationId }: z.infer<typeof PromptMessage>) {
    this.reset()
    this.prompt = evaluationId
    const { voice } = this.conversation
    const speech = await synthesise({
      text: prompt,
      language: languageCode(this.guessLanguage(prompt)),
      voice,
      form: 'packets',
    })
    if (this.prompt !== evaluationId) return
    await this.voice.say({ speech, text: prompt })
    if (this.prompt === evaluationId) this.room.send('prompt_playback_complete', { evaluationId })
  }

  private startEvaluation({ evaluationId, target }: z.infer<typeof EvaluationMessage>) {
    this.speechDetector.reset()
    this.evaluation = {
      evaluationId,
      tokens: target.split(/(?<=\s)/),
      speakingMs: target.length * MS_PER_LETTER,
      heardTokens: 0,
    }
  }

  /** Sends the words of the answer one by one while the learner speaks. */
  private sendProgress(evaluation: Evaluation) {
    const { evaluationId, tokens, speakingMs } = evaluation
    const share = Math.min(this.speechDetector.speechMs / speakingMs, 1)
    const heardTokens = Math.ceil(tokens.length * share)
    if (heardTokens > evaluation.heardTokens) {
      evaluation.heardTokens = heardTokens
      this.room.send('transcript_token_snapshot', { evaluationId, tokens: tokens.slice(0, heardTokens) })
    }
    if (share === 1) this.grade()
  }

  private grade() {
    if (!this.evaluation) return
    const { evaluationId, tokens, heardTokens } = this.evaluation
    this.evaluation = undefined
    const isCorrect = heardTokens >= tokens.length * PASSING_SHARE
    this.room.send('evaluation_result', { evaluationId, result: isCorrect ? 'correct' : 'incorrect' })
  }

  private reset() {
    this.prompt = undefined
    this.evaluation = undefined
    this.speechDetector.reset()
    this.voice.stop()
  }

  /** Prompts can also be in the learner's native language: translations, and questions that quote a translation. */
  private guessLanguage(text: string) {
    const { language, nativeLanguage } = this.conversation
    const [, quoted = text] = /“(.+)”/.exec(text) ?? []
    return isTranslation(quoted, language, nativeLanguage) ? nativeLanguage : language
  }
}
