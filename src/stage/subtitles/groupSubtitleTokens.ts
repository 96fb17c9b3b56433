// A token that begins with a closing mark joins the group before it; one that ends with an opening
// mark takes the next token into its group. Straight quotes can be either.
const CLOSING_MARKS = new Set(`.,!?;:)]}»›…’”"'。、！？；：，．）】」』〕］｝〉》％‰℃℉،؛؟`)
const OPENING_MARKS = new Set(`([{«‹¿¡‘“"'（【「『〔［｛〈《`)

/** Joins the tokens of a spoken answer into groups that may not be broken across lines. */
export function groupSubtitleTokens(tokens: readonly string[]): string[] {
  const groups: string[] = []
  let group = ''
  let attachNext = false

  const emit = (finished: string) => {
    groups.push(finished)
    group = ''
  }

  tokens.forEach((token, index) => {
    if (/^\s+$/.test(token)) {
      attachNext = false
      if (!group) return
      if (beginsWithClosingMark(tokens[index + 1])) group += ' '
      else emit(`${group} `)
      return
    }
    if (group && !attachNext && !beginsWithClosingMark(token)) emit(group)
    group += token
    attachNext = OPENING_MARKS.has(token.slice(-1))
  })

  if (group) emit(group)
  return groups
}

const beginsWithClosingMark = (token = '') => CLOSING_MARKS.has(token.charAt(0))
