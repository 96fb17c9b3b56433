/*
 * Walks the tokens once with one open group, which is emitted when the next token may start a new
 * line.
 */
import { beginsWithClosingMark, endsWithOpeningMark } from '@/words/punctuation'

/** Joins words and punctuation marks that must stay on the same line. */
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
      // Leading spaces are dropped here, and so is the second space of a run, because the first
      // one has emitted the group.
      if (!group) return
      if (beginsWithClosingMark(tokens[index + 1])) group += ' '
      else emit(`${group} `)
      return
    }
    if (group && !attachNext && !beginsWithClosingMark(token)) emit(group)
    group += token
    attachNext = endsWithOpeningMark(token)
  })

  if (group) emit(group)
  return groups
}
