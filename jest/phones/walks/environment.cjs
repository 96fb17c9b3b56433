/**
 * Adds the voice module, the layout engines and the Rive runtime to the globals of a connected
 * phone's tests. They load out here, in Node's own context, and `setup` hands them over.
 */
const { readFileSync } = require('node:fs')
const { RuntimeLoader } = require('@rive-app/canvas')
const ConnectedPhone = require('../environment.cjs')
const { startEngines } = require('./layout/engines.cjs')
const voice = require('./voice.cjs')

const readFile = (path) => new Uint8Array(readFileSync(path))
RuntimeLoader.setWasmBinary(readFile(require.resolve('@rive-app/canvas/rive.wasm')).buffer)
RuntimeLoader.setWasmFallbackUrl(null)
/**
 * Starts while this module loads; `setup` awaits the same promise.
 */
const engines = startEngines()

/** Provides WebRTC and the Rive runtime, which cannot run inside Jest's context. */
class WholePhone extends ConnectedPhone {
  static TestEnvironment = WholePhone

  async setup() {
    await super.setup()
    this.global.voice = voice
    this.global.engines = await engines
    this.global.animations = { runtime: RuntimeLoader.awaitInstance(), readFile }
  }
}
module.exports = WholePhone
