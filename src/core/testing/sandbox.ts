import { type ChildProcess, spawn } from 'node:child_process'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { supabase } from '@/core/backend'

/** Starts the real servers, with a fresh database, at the address where the test's page stands. */
export function startSandbox() {
  let server: ChildProcess
  const data = mkdtempSync(join(tmpdir(), 'sandbox-'))

  beforeAll(async () => {
    const env = { ...process.env, PORT: window.location.port, SANDBOX_DATA: data }
    server = spawn(process.execPath, ['sandbox/main.ts'], { env, stdio: ['ignore', 'pipe', 'inherit'] })
    await new Promise<void>((resolve, reject) => {
      server.stdout?.on('data', (text) => String(text).includes('ready') && resolve())
      server.once('exit', () => reject(new Error('The sandbox did not start')))
    })
  }, 60_000)

  afterAll(async () => {
    const ended = new Promise((resolve) => server.once('exit', resolve))
    server.kill()
    await ended
    rmSync(data, { recursive: true })
  })
}

/** Sets a state of the servers: `control("", { planSeconds: 1 })`. */
export async function control(path: string, body: object) {
  const answer = await fetch(`${window.location.origin}/control${path}`, { method: 'POST', body: JSON.stringify(body) })
  return answer.json()
}

/** What the next request to the path gets instead of its answer. */
export function failNext(path: string, fault: { status?: number; delay?: number; broken?: boolean; times?: number }) {
  return control('/faults', { path, ...fault })
}

/** Signs in somebody new, with an account and a plan, or with weeks of learning. Gives their id. */
export async function signInLearner(kind: 'new' | 'returning' = 'new') {
  const { session } = await control('/learners', { kind })
  await supabase.auth.setSession(session)
  return session.user.id as string
}

/** The requests of the app from now on, as "GET /api/user". */
export function watchRequests() {
  const requests: { call: string; authorization: string | null; at: number }[] = []
  const original = globalThis.fetch
  jest.spyOn(globalThis, 'fetch').mockImplementation((input, init) => {
    const request = new Request(input, init)
    const call = `${request.method} ${new URL(request.url).pathname}`
    requests.push({ call, authorization: request.headers.get('Authorization'), at: Date.now() })
    return original(input, init)
  })
  return requests
}
