const { spawn } = require('node:child_process')
const { mkdtempSync, rmSync } = require('node:fs')
const { tmpdir } = require('node:os')
const { join } = require('node:path')

/** One sandbox with an empty database serves all tests of a run. Nobody waits for it here: most tests need none. */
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
