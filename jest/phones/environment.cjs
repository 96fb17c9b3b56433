const PhoneEnvironment = require('jest-expo/src/preset/nativeEnvironment.js')

/** A phone's engine with a working network: the preset puts native requests in place of Node's own. */
class ConnectedPhone extends PhoneEnvironment {
  // The runner looks here first, and would find the preset's.
  static TestEnvironment = ConnectedPhone

  constructor(...settings) {
    super(...settings)
    this.global.network = { fetch, Headers, Request, Response }
  }
}
module.exports = ConnectedPhone
