type Measure = (text: string) => number

/** Splits a text into lines of at most `maxWidth`. A word that is wider than that gets a line of its own. */
export function wrapTextToLines(text: string, measure: Measure, maxWidth: number) {
  const lines: string[] = []
  for (const word of text.split(/\s+/).filter(Boolean)) {
    const longer = `${lines.at(-1)} ${word}`
    if (lines.length && measure(longer) <= maxWidth) lines[lines.length - 1] = longer
    else lines.push(word)
  }
  return lines
}
