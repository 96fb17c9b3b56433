/** Functions that compare and format texts. Accents always count: "Café" is not "Cafe". */

export function capitalizeFirstLetter(text: string) {
  return text.charAt(0).toUpperCase() + text.slice(1)
}

/**
 * Returns the form by which the app recognises the same word. Punctuation is removed after trimming, so "Hola ?"
 * becomes "hola " with a space.
 */
export function normalizeText(text: string) {
  return text
    .normalize('NFC')
    .trim()
    .toLowerCase()
    .replace(/[.!?。！？،؟]/g, '')
}

export function getVocabKey(text: string, language: string) {
  return `${normalizeText(text)}::${language}`
}

/** Returns the form by which words are found in a text and highlighted. It is empty for punctuation. */
export function normalizeForHighlight(text: string) {
  return text.normalize('NFC').toLowerCase().replace(/\p{P}/gu, '').trim()
}

/** Converts "a **bold** word" to "a bold word". */
export function stripMarkdownBold(text: string | null | undefined) {
  return text?.replace(/\*\*(.*?)\*\*/g, '$1') ?? ''
}

/** Converts "a {bold}bold{/bold} word", as written in the app's texts, to "a bold word". */
export function stripBoldMarkers(text: string) {
  return text.replace(/\{\/?bold\}/g, '')
}

/** Returns the key under which the words of a text are cached. */
export function segmentKey(text: string) {
  return stripMarkdownBold(text).trim()
}

/** Returns the text without its bold marks, and the positions of the bold parts as [start, end). */
export function extractBoldSpans(text: string) {
  const spans: [start: number, end: number][] = []
  let cleaned = ''
  let read = 0
  for (const run of text.matchAll(/\*\*(.+?)\*\*/g)) {
    const [marked, content = ''] = run
    cleaned += text.slice(read, run.index)
    spans.push([cleaned.length, cleaned.length + content.length])
    cleaned += content
    read = run.index + marked.length
  }
  return { cleaned: cleaned + text.slice(read), spans }
}

/** Formats a range as "<500", "500 – 1,000" or "10,000+". */
export function formatRange(min: number, max: number) {
  if (min === 0) return `<${max.toLocaleString()}`
  if (max === Infinity) return `${min.toLocaleString()}+`
  return `${min.toLocaleString()} – ${max.toLocaleString()}`
}
