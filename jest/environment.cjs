const { TestEnvironment } = require('jest-environment-jsdom')

// A worker that has ended gives hundreds of megabytes back before it is gone. On a busy machine that takes longer than the
// runner waits, which then suspects timers that were left behind.
if (process.send) process.once('exit', () => process.kill(process.pid, 'SIGKILL'))

/** A browser page with a working network (jsdom has none), at the sandbox's address. */
module.exports = class extends TestEnvironment {
  constructor(config, context) {
    const testEnvironmentOptions = { ...config.projectConfig.testEnvironmentOptions, url: process.env.SANDBOX_ADDRESS }
    super({ ...config, projectConfig: { ...config.projectConfig, testEnvironmentOptions } }, context)
  }

  async setup() {
    await super.setup()
    Object.assign(this.global, { fetch, Headers, Request, Response, ReadableStream, AbortController, AbortSignal })
  }
}
