/** Adds a WAV header to 16-bit mono samples. */
export function wavOf(samples: Uint8Array, sampleRate: number) {
  // `samples` holds bytes, two for each sample, so its length goes into the size fields unchanged.
  const file = new Uint8Array(44 + samples.length)
  const header = new DataView(file.buffer)
  const writeText = (position: number, value: string) => {
    for (let i = 0; i < value.length; i++) file[position + i] = value.charCodeAt(i)
  }
  writeText(0, 'RIFF')
  // Counts all bytes after this field: the 44 of the header less the first 8, plus the samples.
  header.setUint32(4, 36 + samples.length, true)
  writeText(8, 'WAVEfmt ')
  header.setUint32(16, 16, true) // length of the format block
  header.setUint16(20, 1, true) // PCM
  header.setUint16(22, 1, true) // mono
  header.setUint32(24, sampleRate, true)
  // Bytes per second: 48000 samples of two bytes make 96000.
  header.setUint32(28, sampleRate * 2, true)
  header.setUint16(32, 2, true)
  header.setUint16(34, 16, true)
  writeText(36, 'data')
  header.setUint32(40, samples.length, true)
  file.set(samples, 44)
  return file
}
