const { TestEnvironment } = require('jest-environment-jsdom')

/** A browser page with a working network (jsdom has none), at an address where the test may start a sandbox. */
module.exports = class extends TestEnvironment {
  constructor(config, context) {
    const url = `http://localhost:${20_000 + Math.floor(Math.random() * 40_000)}`
    const testEnvironmentOptions = { ...config.projectConfig.testEnvironmentOptions, url }
    super({ ...config, projectConfig: { ...config.projectConfig, testEnvironmentOptions } }, context)
  }

  async setup() {
    await super.setup()
    Object.assign(this.global, { fetch, Headers, Request, Response, AbortController, AbortSignal })
  }
}
