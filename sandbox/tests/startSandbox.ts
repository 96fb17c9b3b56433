/*
 * Runs the sandbox as a child process with its own port and temporary data folder, and returns
 * functions that talk to it. The address is known only once the child has printed it, so
 * everything else waits for that. Callers must await `stop`, which ends the process and then
 * removes its data.
 */
import { spawn } from 'node:child_process'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { createClient } from '@supabase/supabase-js'

/** A sandbox of its own for one test file, with an empty database. */
export async function startSandbox() {
  const folder = mkdtempSync(join(tmpdir(), 'sandbox-'))
  // Port 0 lets the system pick a free one, so several sandboxes can run side by side.
  const child = spawn('node', ['sandbox/main.ts'], {
    env: { ...process.env, PORT: '0', HOST: '127.0.0.1', SANDBOX_DATA: folder },
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  const address = await new Promise<string>((resolve, reject) => {
    // Stays attached after the address is found, which keeps the pipe from filling up. Later
    // matches have no effect on a settled promise.
    child.stdout.on('data', (text) => {
      const [found] = /http:\S+/.exec(String(text)) ?? []
      if (found) resolve(found)
    })
    child.on('exit', () => reject(new Error('The sandbox did not start')))
  })

  async function request(method: string, path: string, body?: unknown, token?: string) {
    const response = await fetch(address + path, {
      method,
      headers: { 'Content-Type': 'application/json', ...(token && { Authorization: `Bearer ${token}` }) },
      body: body === undefined ? undefined : JSON.stringify(body),
    })
    const text = await response.text()
    // An empty body stays an empty string, because `JSON.parse` would throw on it.
    return { status: response.status, body: text && JSON.parse(text) }
  }

  return {
    address,
    request,
    /** The backend client, as the app makes it. */
    connect: () => createClient(`${address}/backend`, 'sandbox', { auth: { persistSession: false } }),
    /** A learner with a session, and the app's API as this learner calls it. */
    async learner(options: object = {}) {
      const { body } = await request('POST', '/control/learners', options)
      const token: string = body.session.access_token
      return {
        id: body.session.user.id as string,
        person: body.person,
        session: body.session,
        api: (method: string, path: string, sent?: unknown) => request(method, `/api${path}`, sent, token),
      }
    },
    async stop() {
      child.removeAllListeners('exit')
      child.kill()
      // The folder may go only after the process has ended, since it could still be writing there.
      await new Promise((resolve) => child.on('exit', resolve))
      rmSync(folder, { recursive: true })
    },
  }
}
export type Sandbox = Awaited<ReturnType<typeof startSandbox>>
