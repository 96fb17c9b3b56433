import { spawn } from 'node:child_process'

/**
 * Starts a sandbox that also serves an exported app. `data` names the folder for its data, so that several can run at
 * once.
 */
export async function startSandbox({ port, data, app = 'dist/web' }: { port: number; data: string; app?: string }) {
  const sandbox = spawn('node', ['sandbox/main.ts'], {
    env: { ...process.env, PORT: String(port), SANDBOX_DATA: `.sandbox/${data}`, APP_FOLDER: app },
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  await new Promise((ready, fail) => {
    sandbox.stdout.once('data', ready)
    sandbox.once('exit', () => fail(new Error(`No sandbox could be started on port ${port}`)))
  })
  return { address: `http://localhost:${port}`, stop: () => void sandbox.kill() }
}
