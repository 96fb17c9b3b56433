const { TestEnvironment } = require('jest-environment-jsdom')

// Kills the worker process as soon as it exits. On a busy machine, freeing its hundreds of megabytes can take longer
// than 500 ms, and Jest would then warn about leaks.
if (process.send) process.once('exit', () => process.kill(process.pid, 'SIGKILL'))

/** Adds Node's `fetch`, which jsdom lacks. The URL of the page is that of the sandbox. */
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
