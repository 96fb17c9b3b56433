import { type ChildProcess, fork } from 'node:child_process'
import { fileURLToPath } from 'node:url'

export type SpokenWord = {
  /** Where the word begins in the text. */
  start: number
  /** When it is heard, in milliseconds from the beginning. */
  at: number
}

export type Speech = {
  words: SpokenWord[]
  /** Milliseconds. */
  duration: number
  /** Opus, 20 ms each; empty when samples were asked for. */
  packets: Uint8Array[]
  samples: Int16Array
}

type SpeechRequest = {
  text: string
  /** Its code. */
  language: string
  /** One of the tutor's voices. */
  voice: string
  isSlow?: boolean
  form: 'packets' | 'samples'
}

export type SpeechOrder = SpeechRequest & { id: number }
type Reply = { id: number; speech: Speech } | { id: number; error: string }
type Waiting = { resolve(speech: Speech): void; reject(error: Error): void }

const waiting = new Map<number, Waiting>()
let lastId = 0
let speaker: ChildProcess | undefined

/** Turns text into speech, in the order asked for. */
export function synthesise(request: SpeechRequest): Promise<Speech> {
  const id = ++lastId
  const process = startSpeaker()
  process.ref()
  return new Promise((resolve, reject) => {
    waiting.set(id, { resolve, reject })
    process.send({ ...request, id })
  })
}

/** Starting takes a moment: done ahead, the first tutor need not wait for it. */
export function startSpeaker() {
  speaker ??= createSpeaker()
  return speaker
}

function createSpeaker() {
  const file = fileURLToPath(new URL('./speechProcess.ts', import.meta.url))
  const process = fork(file, { serialization: 'advanced' })
  process.on('message', (reply: Reply) => settle(process, reply))
  process.on('exit', () => {
    speaker = undefined
    for (const id of [...waiting.keys()]) settle(process, { id, error: 'The voice has stopped' })
  })
  rest(process)
  return process
}

function settle(process: ChildProcess, reply: Reply) {
  const order = waiting.get(reply.id)
  waiting.delete(reply.id)
  if ('speech' in reply) order?.resolve(reply.speech)
  else order?.reject(new Error(reply.error))
  if (waiting.size === 0) rest(process)
}

/** An idle voice keeps no server or test from ending. */
function rest(process: ChildProcess) {
  process.unref()
  process.channel?.unref()
}
