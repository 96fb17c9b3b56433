import { createRequire } from 'node:module'

type Codec = {
  HEAPU8: Uint8Array
  HEAPU16: Uint16Array
  _malloc(bytes: number): number
  _free(address: number): void
  OpusScriptHandler: {
    new (rate: number, channels: number, application: number): Handler
    destroy_handler(handler: Handler): void
  }
}
type Handler = { _decode(packet: number, length: number, samples: number): number }

// Uses the codec inside `opusscript` directly, because the package's own decoder writes to a wrong memory address.
// That damaged other decoders: after some dozens of conversations, nobody could join.
const codec: Codec = createRequire(import.meta.url)('opusscript/build/opusscript_native_wasm.js')()

const VOICE = 2048
const LARGEST_PACKET = 1276 * 3
/** Size in bytes of 60 ms at 48 kHz. The codec writes each byte of a 16-bit sample as a 16-bit number. */
const LARGEST_ANSWER = 2880 * 2 * 2

/** Decodes the Opus packets of one speaker into 16-bit samples. */
export class VoiceDecoder {
  private readonly handler: Handler
  private readonly packet = codec._malloc(LARGEST_PACKET)
  private readonly samples = codec._malloc(LARGEST_ANSWER)

  constructor(rate: number) {
    this.handler = new codec.OpusScriptHandler(rate, 1, VOICE)
  }

  decode(packet: Buffer) {
    if (packet.length > LARGEST_PACKET) throw new Error('The packet is too large')
    codec.HEAPU8.set(packet, this.packet)
    const count = this.handler._decode(this.packet, packet.length, this.samples)
    if (count < 0) throw new Error(`The packet could not be decoded: ${count}`)
    const start = this.samples / 2
    return Buffer.from(codec.HEAPU16.subarray(start, start + count * 2))
  }

  close() {
    codec.OpusScriptHandler.destroy_handler(this.handler)
    codec._free(this.packet)
    codec._free(this.samples)
  }
}
