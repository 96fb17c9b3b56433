/** Decodes base64. The argument may consist of several encoded texts, each with its own padding. */
export function bytesFromBase64(joinedTexts: string) {
  const texts = joinedTexts.match(/[^=]+=*/g) ?? []
  const characters = texts.map((text) => atob(text)).join('')
  // A loop is three times as fast as `Uint8Array.from`, and this decodes sound while the learner speaks.
  const bytes = new Uint8Array(characters.length)
  for (let i = 0; i < bytes.length; i++) bytes[i] = characters.charCodeAt(i)
  return bytes
}

export function base64FromBytes(bytes: Uint8Array) {
  let text = ''
  for (const byte of bytes) text += String.fromCharCode(byte)
  return btoa(text)
}
