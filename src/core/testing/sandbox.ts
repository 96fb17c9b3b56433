import { type ChildProcess, spawn } from 'node:child_process'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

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
