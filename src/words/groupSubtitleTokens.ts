/*
 * Goes through the tokens once and extends one open group until nothing ties the next token to it.
 */
import { beginsWithClosingMark, endsWithOpeningMark } from './punctuation'

/** Joins words and punctuation marks that must stay on the same line. */
export function groupSubtitleTokens(tokens: readonly string[]): string[] {
  const groups: string[] = []
  let group = ''
  let attachNext = false

  const finishGroup = () => {
    groups.push(group)
    group = ''
  }

  tokens.forEach((token, index) => {
    if (/^\s+$/.test(token)) {
      attachNext = false
      if (!group) return
      group += ' '
      // After the last token this reads undefined, which counts as no closing mark, so the group
      // ends.
      if (!beginsWithClosingMark(tokens[index + 1])) finishGroup()
      return
    }
    // A straight apostrophe is in both lists of marks, so it joins "l" and also attaches "amour".
    if (group && !attachNext && !beginsWithClosingMark(token)) finishGroup()
    group += token
    attachNext = endsWithOpeningMark(token)
  })

  if (group) finishGroup()
  return groups
}
