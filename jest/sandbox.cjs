const { spawn } = require('node:child_process')
const { mkdtempSync, rmSync } = require('node:fs')
const { tmpdir } = require('node:os')
const { join } = require('node:path')

/**
 * Starts one sandbox with an empty database for all tests of a run. Tests that need it call `startSandbox`, which
 * waits until it is ready.
 */
module.exports = () => {
  const port = 20_000 + Math.floor(Math.random() * 10_000)
  const data = mkdtempSync(join(tmpdir(), 'sandbox-'))
  process.env.SANDBOX_ADDRESS = `http://localhost:${port}`
  const env = { ...process.env, PORT: String(port), SANDBOX_DATA: data }
  const sandbox = spawn('node', ['sandbox/main.ts'], { env, stdio: ['ignore', 'ignore', 'inherit'] })
  sandbox.unref()
  process.once('exit', () => {
    sandbox.kill('SIGKILL')
    rmSync(data, { recursive: true, force: true, maxRetries: 5 })
  })
}
