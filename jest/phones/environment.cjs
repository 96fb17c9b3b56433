const PhoneEnvironment = require('jest-expo/src/preset/nativeEnvironment.js')

/**
 * Provides Node's `fetch` and its classes as the global `network`. The preset replaces the usual globals with React
 * Native's, which need native code.
 */
class ConnectedPhone extends PhoneEnvironment {
  // Replaces the inherited property, which refers to the preset's environment.
  static TestEnvironment = ConnectedPhone

  constructor(...settings) {
    super(...settings)
    this.global.network = { fetch, Headers, Request, Response }
  }
}
module.exports = ConnectedPhone
