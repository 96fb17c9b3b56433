/** Functions that compare and format texts. Accents always count: "Café" is not "Cafe". */

export function capitalizeFirstLetter(text: string) {
  return text.charAt(0).toUpperCase() + text.slice(1)
}

/**
 * Like `toLowerCase`, but knows that Turkish has two letters: "I, ı" and "İ, i". `toLocaleLowerCase` would depend on the
 * phone.
 */
function toLowerCaseIn(language: string | undefined, text: string) {
  const prepared = language === 'Turkish' ? text.replaceAll('I', 'ı').replaceAll('İ', 'i') : text
  return prepared.toLowerCase()
}

/**
 * Returns the form by which the app recognises the same word of a language. Punctuation is removed after trimming, so
 * "Hola ?" becomes "hola " with a space.
 */
export function normalizeText(text: string, language: string | undefined) {
  return toLowerCaseIn(language, text.normalize('NFC').trim()).replace(/[.!?。！？،؟]/g, '')
}

export function getVocabKey(text: string, language: string) {
  return `${normalizeText(text, language)}::${language}`
}

/** Returns the form by which words are found in a text and highlighted. It is empty for punctuation. */
export function normalizeForHighlight(text: string, language?: string) {
  return toLowerCaseIn(language, text.normalize('NFC')).replace(/\p{P}/gu, '').trim()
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
  let readUntil = 0
  for (const run of text.matchAll(/\*\*(.+?)\*\*/g)) {
    const [marked, content = ''] = run
    cleaned += text.slice(readUntil, run.index)
    spans.push([cleaned.length, cleaned.length + content.length])
    cleaned += content
    readUntil = run.index + marked.length
  }
  return { cleaned: cleaned + text.slice(readUntil), spans }
}

/** Formats a range as "<500", "500 – 1,000" or "10,000+". */
export function formatRange(min: number, max: number) {
  if (min === 0) return `<${max.toLocaleString()}`
  if (max === Infinity) return `${min.toLocaleString()}+`
  return `${min.toLocaleString()} – ${max.toLocaleString()}`
}
