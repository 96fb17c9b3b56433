const { readFileSync } = require('node:fs')
const { RuntimeLoader } = require('@rive-app/canvas')
const ConnectedPhone = require('../environment.cjs')
const voice = require('./voice.cjs')

const readFile = (path) => new Uint8Array(readFileSync(path))
RuntimeLoader.setWasmBinary(readFile(require.resolve('@rive-app/canvas/rive.wasm')).buffer)
RuntimeLoader.setWasmFallbackUrl(null)

/** With the player of the animations, which needs no phone. */
class WholePhone extends ConnectedPhone {
  static TestEnvironment = WholePhone
  async setup() {
    await super.setup()
    this.global.voice = voice
    this.global.animations = { rive: RuntimeLoader.awaitInstance(), readFile }
  }
}
module.exports = WholePhone
