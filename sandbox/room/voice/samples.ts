/** Sample rate of all speech. Opus does not support the synthesiser's 22.05 kHz. */
export const SPEECH_RATE = 24_000
const SYNTHESISER_RATE = 22_050

/** Volume of all voices (root mean square, 0 to 1). */
const TARGET_VOLUME = 0.11
const MAX_PEAK = 0.9

export function toSpeechSamples(pieces: Int16Array[]) {
  const raw = concatenate(pieces)
  const samples = new Float32Array(Math.floor((raw.length * SPEECH_RATE) / SYNTHESISER_RATE))
  for (let i = 0; i < samples.length; i++) {
    const position = (i * SYNTHESISER_RATE) / SPEECH_RATE
    const before = Math.floor(position)
    const share = position - before
    samples[i] = ((raw[before] ?? 0) * (1 - share) + (raw[before + 1] ?? 0) * share) / 32_768
  }
  return toInt16(normalizeVolume(reduceHiss(samples), TARGET_VOLUME))
}

/** Amplifies the samples to `volume`, ignoring pauses. Peaks are limited softly instead of clipped. */
export function normalizeVolume(samples: Float32Array, volume: number) {
  const gain = volume / Math.max(measureVolume(samples), 1e-6)
  return samples.map((sample) => MAX_PEAK * Math.tanh((sample * gain) / MAX_PEAK))
}

const BLOCK_SAMPLES = SPEECH_RATE / 20

/** Returns the volume of 16-bit samples, from 0 to 1. */
export function rootMeanSquare(pcm: Buffer) {
  let sum = 0
  for (let at = 0; at + 1 < pcm.length; at += 2) sum += (pcm.readInt16LE(at) / 32_768) ** 2
  return Math.sqrt(sum / Math.max(pcm.length / 2, 1))
}

function measureVolume(samples: Float32Array) {
  const blocks: number[] = []
  for (let start = 0; start < samples.length; start += BLOCK_SAMPLES) {
    const block = samples.subarray(start, start + BLOCK_SAMPLES)
    blocks.push(block.reduce((sum, sample) => sum + sample * sample, 0) / block.length)
  }
  const loudest = Math.max(...blocks, 0)
  const loud = blocks.filter((power) => power > loudest / 100)
  return Math.sqrt(loud.reduce((sum, power) => sum + power, 0) / Math.max(loud.length, 1))
}

/** Reduces the synthesiser's hiss with a low-pass filter. */
function reduceHiss(samples: Float32Array) {
  let last = 0
  return samples.map((sample) => {
    last += 0.85 * (sample - last)
    return last
  })
}

function concatenate(pieces: Int16Array[]) {
  const whole = new Int16Array(pieces.reduce((length, piece) => length + piece.length, 0))
  let end = 0
  for (const piece of pieces) {
    whole.set(piece, end)
    end += piece.length
  }
  return whole
}

export function toInt16(samples: Float32Array) {
  return Int16Array.from(samples, (sample) => Math.round(Math.max(-1, Math.min(1, sample)) * 32_767))
}

/** Returns a WAV file with one channel and 16 bits per sample. */
export function toWav(samples: Int16Array, rate = SPEECH_RATE) {
  const header = Buffer.alloc(44)
  header.write('RIFF', 0)
  header.writeUInt32LE(36 + samples.byteLength, 4)
  header.write('WAVEfmt ', 8)
  header.writeUInt32LE(16, 16)
  header.writeUInt16LE(1, 20)
  header.writeUInt16LE(1, 22)
  header.writeUInt32LE(rate, 24)
  header.writeUInt32LE(rate * 2, 28)
  header.writeUInt16LE(2, 32)
  header.writeUInt16LE(16, 34)
  header.write('data', 36)
  header.writeUInt32LE(samples.byteLength, 40)
  return Buffer.concat([header, Buffer.from(samples.buffer, samples.byteOffset, samples.byteLength)])
}
