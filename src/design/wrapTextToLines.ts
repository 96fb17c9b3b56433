type Measure = (text: string) => number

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
