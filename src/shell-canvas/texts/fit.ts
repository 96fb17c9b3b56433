type Measure = (text: string) => number

const ELLIPSIS = '…'

/** The text, cut at the end if it is too wide. */
export function truncateToWidth(text: string, measure: Measure, maxWidth: number) {
  if (!text || maxWidth <= 0 || measure(text) <= maxWidth) return text
  const room = maxWidth - measure(ELLIPSIS)
  if (room < 0) return ''
  let fits = 0
  let tooLong = text.length + 1
  while (fits + 1 < tooLong) {
    const middle = Math.floor((fits + tooLong) / 2)
    if (measure(text.slice(0, middle)) <= room) fits = middle
    else tooLong = middle
  }
  return text.slice(0, fits).trimEnd() + ELLIPSIS
}

/** Lines as full as they get. A word that is wider than all stands alone. */
export function wrapTextToLines(text: string, measure: Measure, maxWidth: number) {
  const lines: string[] = []
  for (const word of text.split(/\s+/).filter(Boolean)) {
    const longer = `${lines.at(-1)} ${word}`
    if (lines.length && measure(longer) <= maxWidth) lines[lines.length - 1] = longer
    else lines.push(word)
  }
  return lines
}
