/** Texts as the app compares, marks and shows them. Accents always count: "Café" is not "Cafe". */

export function capitalizeFirstLetter(text: string) {
  return text.charAt(0).toUpperCase() + text.slice(1)
}

/**
 * What makes two words the same saved word. The marks go last, so "Hola ?" keeps its inner space:
 * saved words are already stored under these keys.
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

/** For finding spoken or target words in a text. An empty result matches nothing. */
export function normalizeForHighlight(text: string) {
  return text.normalize('NFC').toLowerCase().replace(/\p{P}/gu, '').trim()
}

/** "a **bold** word" becomes "a bold word". */
export function stripMarkdownBold(text: string | null | undefined) {
  return text?.replace(/\*\*(.*?)\*\*/g, '$1') ?? ''
}

/** "a {bold}bold{/bold} word" of the text table becomes "a bold word". */
export function stripBoldMarkers(text: string) {
  return text.replace(/\{\/?bold\}/g, '')
}

/** The key under which the segments of a text are kept. */
export function segmentKey(text: string) {
  return stripMarkdownBold(text).trim()
}

/** The text without its bold marks, and where in it the bold runs stand, as [start, end). */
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

/** "<500", "500 – 1,000" or "10,000+". */
export function formatRange(min: number, max: number) {
  if (min === 0) return `<${max.toLocaleString()}`
  if (max === Infinity) return `${min.toLocaleString()}+`
  return `${min.toLocaleString()} – ${max.toLocaleString()}`
}
