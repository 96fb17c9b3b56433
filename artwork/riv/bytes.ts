/** A growing byte buffer that encodes numbers and texts for animation files. */
export class Bytes {
  private data = new Uint8Array(1024)
  private length = 0

  /**
   * Writes seven bits per byte, lowest first; a set top bit means that more follow. 300 becomes
   * 0xAC 0x02. Division, unlike a shift, also works beyond 32 bits.
   */
  uint(value: number) {
    while (value >= 0x80) {
      this.byte((value & 0x7f) | 0x80)
      value = Math.floor(value / 128)
    }
    return this.byte(value)
  }

  /**
   * Takes a fixed four bytes, lowest first.
   */
  uint32(value: number) {
    for (let shift = 0; shift < 32; shift += 8) this.byte((value >>> shift) & 0xff)
    return this
  }

  float(value: number) {
    return this.raw(new Uint8Array(new Float32Array([value]).buffer))
  }

  text(value: string) {
    const encoded = new TextEncoder().encode(value)
    // The length counts UTF-8 bytes, not characters: "é" counts as 2.
    return this.uint(encoded.length).raw(encoded)
  }

  byte(value: number) {
    if (this.length === this.data.length) this.grow()
    this.data[this.length++] = value
    return this
  }

  raw(values: Uint8Array) {
    for (const value of values) this.byte(value)
    return this
  }

  done() {
    // Copies only the used part, without the spare room at the end.
    return this.data.slice(0, this.length)
  }

  private grow() {
    const larger = new Uint8Array(this.data.length * 2)
    larger.set(this.data)
    this.data = larger
  }
}
