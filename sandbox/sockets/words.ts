import { randomUUID } from 'node:crypto'
import { setTimeout as wait } from 'node:timers/promises'
import { type WebSocket, WebSocketServer } from 'ws'
import { z } from 'zod'
import { type Caller, readCaller } from '../auth/session.ts'
import { lookUp } from '../course/lookUp.ts'
import { wordsAbout } from '../course/words.ts'
import { asLearner } from '../database/database.ts'
import { scenesAbout } from '../room/scripts/scenes.ts'
import { SpeechDetector } from '../room/tutor/SpeechDetector.ts'
import { refuseUpgrade, type Upgrade } from '../room/upgrades.ts'

/** Sockets that send words to the app one by one, each as soon as it is ready. */
const sockets = new WebSocketServer({ noServer: true })
const learnerIdBySocket = new WeakMap<WebSocket, string>()
const GENERATED_WORDS = 20

const Message = z.object({ type: z.string(), data: z.unknown().optional() })

/** Adds what the learner types or says (`/add`), or generates words about a topic (`/generate`). */
export async function openWordSocket({ pathname, searchParams }: URL, { request, socket, head }: Upgrade) {
  // Browsers cannot send headers with a WebSocket, so the token is in the URL. Never log that URL.
  const caller = await readCaller(searchParams.get('token') ?? '')
  if (!caller) return refuseUpgrade(socket, '401 Unauthorized')
  sockets.handleUpgrade(request, socket, head, (client) => {
    client.on('error', () => client.terminate()) // without a listener, an error would end the process
    learnerIdBySocket.set(client, caller.learnerId)
    const languages = {
      language: searchParams.get('language') ?? 'Spanish',
      nativeLanguage: searchParams.get('native_language') ?? 'English',
    }
    send(client, 'session_initialized')
    if (pathname.endsWith('/add')) addWords(client, caller, languages)
    else generateWords(client, caller, languages, searchParams.get('topic') ?? '').catch(console.error)
  })
}

/** Closes the sockets of one learner, or all of them. With any code except 1000, the app reconnects. */
export function closeWordSockets({ code, learner }: { code: number; learner?: string }) {
  for (const client of sockets.clients) {
    if (!learner || learnerIdBySocket.get(client) === learner) client.close(code)
  }
}

type Languages = { language: string; nativeLanguage: string }

async function generateWords(client: WebSocket, caller: Caller, languages: Languages, topic: string) {
  const words = await unsavedWords(caller, languages, topic)
  for (const vocab of words.slice(0, GENERATED_WORDS)) {
    await wait(150)
    send(client, 'vocab_generation_stream', { vocab, _tempId: randomUUID() })
  }
  send(client, 'vocab_generation_done')
}

function addWords(client: WebSocket, caller: Caller, languages: Languages) {
  const { language, nativeLanguage } = languages
  let isListening = false
  let spokenWords = 0

  const addWord = async (text: string) => {
    if (!/\p{L}/u.test(text)) return // ignores a text without letters
    await wait(30 * text.length) // confirms short words first, so the app must not rely on the order
    const _tempId = randomUUID()
    send(client, 'vocab_started', { text, _tempId })
    await wait(1000)
    send(client, 'vocab_stream', { vocab: lookUp(text, language, nativeLanguage), _tempId })
  }
  // There is no speech recognition, so the next unsaved word of the course counts as what was said.
  const addSpokenWord = async () => {
    const words = await unsavedWords(caller, languages, '')
    const word = words[spokenWords++ % words.length]
    if (word) await addWord(word.text)
  }
  const speechDetector = new SpeechDetector({ onTurnEnded: () => endSpokenWord() })
  function endSpokenWord() {
    speechDetector.reset()
    addSpokenWord().catch(console.error)
  }

  client.on('message', (frame) => {
    const { type, data } = Message.safeParse(parse(String(frame))).data ?? {}
    switch (type) {
      case 'user_typed_input': {
        const typed = z.object({ text: z.string().min(1) }).safeParse(data)
        if (typed.success) addWord(typed.data.text).catch(console.error)
        break
      }
      case 'start_audio_transcription':
        isListening = true
        break
      case 'user_audio_input_stream':
        if (isListening && typeof data === 'string') speechDetector.addSamples(Buffer.from(data, 'base64'))
        break
      case 'stop_audio_transcription':
        isListening = false
        if (speechDetector.hasHeardSpeech) endSpokenWord()
        break
    }
  })
}

async function unsavedWords({ learnerId }: Caller, { language, nativeLanguage }: Languages, topic: string) {
  const saved = await asLearner(
    learnerId,
    (sql) => sql<{ text: string }>`select text from user_vocab where language = ${language}`,
  )
  const savedTexts = new Set(saved.map((word) => word.text.toLowerCase()))
  return wordsAbout(language, nativeLanguage, scenesAbout(topic)).filter(
    (word) => !savedTexts.has(word.text.toLowerCase()),
  )
}

function send(client: WebSocket, type: string, data?: unknown) {
  if (client.readyState === client.OPEN) client.send(JSON.stringify({ type, data }))
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return null
  }
}
