import { type ChildProcess, fork } from 'node:child_process'
import { fileURLToPath } from 'node:url'

export type SpokenWord = {
  /** Index of the word's first letter in the text. */
  start: number
  /** Time from the start of the speech, in ms. */
  at: number
}

export type Speech = {
  words: SpokenWord[]
  /** Opus packets of 20 ms each. Empty for the form `samples`. */
  packets: Uint8Array[]
  samples: Int16Array
}

type SpeechRequest = {
  text: string
  /** Language code, such as "es". */
  language: string
  /** One of the names in `voices.ts`. */
  voice: string
  isSlow?: boolean
  form: 'packets' | 'samples'
}

export type SpeechJob = SpeechRequest & { id: number }
type Reply = { id: number; speech: Speech } | { id: number; error: string }
type PendingJob = { resolve(speech: Speech): void; reject(error: Error): void }

const pendingJobs = new Map<number, PendingJob>()
let lastId = 0
let speechProcess: ChildProcess | undefined

/** Synthesises speech in a child process, one request after the other. */
export function synthesise(request: SpeechRequest): Promise<Speech> {
  const id = ++lastId
  return new Promise((resolve, reject) => {
    pendingJobs.set(id, { resolve, reject })
    startSpeechProcess().send({ ...request, id })
  })
}

/** Starts the child process. Call it early, because starting takes a moment. */
export function startSpeechProcess() {
  speechProcess ??= forkSpeechProcess()
  return speechProcess
}

function forkSpeechProcess() {
  const file = fileURLToPath(new URL('./speechProcess.ts', import.meta.url))
  const process = fork(file, { serialization: 'advanced' })
  process.on('message', settle)
  process.on('exit', () => {
    speechProcess = undefined
    for (const id of [...pendingJobs.keys()]) settle({ id, error: 'The voice has stopped' })
  })
  return process
}

function settle(reply: Reply) {
  const job = pendingJobs.get(reply.id)
  pendingJobs.delete(reply.id)
  if ('speech' in reply) job?.resolve(reply.speech)
  else job?.reject(new Error(reply.error))
}
