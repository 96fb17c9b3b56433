const PhoneEnvironment = require('jest-expo/src/preset/nativeEnvironment.js')

/**
 * Provides Node's `fetch` and its classes as the global `network`. The preset replaces the usual globals with React
 * Native's, which need native code. Stops the app's timers after the test.
 */
class ConnectedPhone extends PhoneEnvironment {
  // Replaces the inherited property, which refers to the preset's environment.
  static TestEnvironment = ConnectedPhone
  timers = new Set()

  constructor(...settings) {
    super(...settings)
    this.global.network = { fetch, Headers, Request, Response }
  }

  async setup() {
    await super.setup()
    for (const name of ['setTimeout', 'setInterval']) this.global[name] = this.recordTimers(this.global[name])
  }

  recordTimers(startTimer) {
    return (...settings) => {
      const timer = startTimer(...settings)
      this.timers.add(timer)
      return timer
    }
  }

  async teardown() {
    for (const timer of this.timers) clearTimeout(timer)
    await super.teardown()
  }
}
module.exports = ConnectedPhone
