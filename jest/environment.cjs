const { TestEnvironment } = require('jest-environment-jsdom')

/** A browser page with a working network (jsdom has none), at the sandbox's address. */
module.exports = class extends TestEnvironment {
  constructor(config, context) {
    const testEnvironmentOptions = { ...config.projectConfig.testEnvironmentOptions, url: process.env.SANDBOX_ADDRESS }
    super({ ...config, projectConfig: { ...config.projectConfig, testEnvironmentOptions } }, context)
  }

  async setup() {
    await super.setup()
    Object.assign(this.global, { fetch, Headers, Request, Response, AbortController, AbortSignal })
  }
}
