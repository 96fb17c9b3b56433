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
// That damaged other decoders: after some dozens of conversations, joining a room failed.
const codec: Codec = createRequire(import.meta.url)('opusscript/build/opusscript_native_wasm.js')()

const VOICE_APPLICATION = 2048
const MAX_PACKET_BYTES = 1276 * 3
/** Size in bytes of 60 ms at 48 kHz. The codec writes each byte of a 16-bit sample as a 16-bit number. */
const MAX_SAMPLES_BYTES = 2880 * 2 * 2

/** Decodes the Opus packets of one speaker into 16-bit samples. */
export class VoiceDecoder {
  private readonly handler: Handler
  private readonly packetPointer = codec._malloc(MAX_PACKET_BYTES)
  private readonly samplesPointer = codec._malloc(MAX_SAMPLES_BYTES)

  constructor(rate: number) {
    this.handler = new codec.OpusScriptHandler(rate, 1, VOICE_APPLICATION)
  }

  decode(packet: Buffer) {
    if (packet.length > MAX_PACKET_BYTES) throw new Error('The packet is too large')
    codec.HEAPU8.set(packet, this.packetPointer)
    const count = this.handler._decode(this.packetPointer, packet.length, this.samplesPointer)
    if (count < 0) throw new Error(`The packet could not be decoded: ${count}`)
    const start = this.samplesPointer / 2
    return Buffer.from(codec.HEAPU16.subarray(start, start + count * 2))
  }

  close() {
    codec.OpusScriptHandler.destroy_handler(this.handler)
    codec._free(this.packetPointer)
    codec._free(this.samplesPointer)
  }
}
