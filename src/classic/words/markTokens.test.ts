/*
 * Draws the result of `markTokens` as one string, so that a lost token or a wrong flag shows up as
 * a difference in the text.
 */
import { markTokens } from './markTokens'

/** Writes the tokens as text: highlighted ones in <>, marked ones in []. */
const draw = (text: string, segments: string[][], highlighted?: string[]) =>
  markTokens(text, segments, 'Spanish', highlighted)
    .map(({ text, isHighlighted, isMarked }) => {
      const shown = isMarked ? `[${text}]` : text
      return isHighlighted ? `<${shown}>` : shown
    })
    .join('')

const segments = [
  ['Hola', ', ', 'Ana', '.'],
  [' ¿', 'Qué', ' ', 'tal', '?'],
]

// "TAL!" finds "tal" because both sides are normalized, and "**An**a" marks all of "Ana" because a
// partial overlap is enough.
it.each([
  ['Hola, Ana. ¿Qué tal?', ['hola'], '<Hola><, >Ana. ¿Qué tal?'],
  ['Hola, Ana. ¿Qué tal?', ['Ana', 'TAL!'], 'Hola, <Ana><.> ¿Qué <tal><?>'],
  ['Hola, Ana. ¿**Qué** tal?', [], 'Hola, Ana. ¿[Qué] tal?'],
  ['Hola, **An**a. ¿Qué **tal?**', [], 'Hola, [Ana]. ¿Qué [tal][?]'],
])('marks the tokens of "%s", with %j highlighted', (text, highlighted, drawn) =>
  expect(draw(text, segments, highlighted)).toBe(drawn),
)
