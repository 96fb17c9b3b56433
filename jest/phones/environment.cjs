const PhoneEnvironment = require('jest-expo/src/preset/nativeEnvironment.js')

/**
 * Provides Node's `fetch` and its classes as the global `network`. The preset replaces the usual globals with React
 * Native's, which need native code.
 */
class ConnectedPhone extends PhoneEnvironment {
  // Jest's environments export themselves under this name, too. Without this line, the preset's class would be
  // inherited.
  static TestEnvironment = ConnectedPhone

  constructor(...settings) {
    super(...settings)
    this.global.network = { fetch, Headers, Request, Response }
  }
}
module.exports = ConnectedPhone
