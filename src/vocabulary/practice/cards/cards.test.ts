/*
 * Checks the pure functions behind a practice card with plain inputs and no rendering: how
 * exercise data becomes texts, when a release counts as a swipe, and how a drag distance becomes a
 * pose or an opacity.
 */
import type { VocabItem } from '@/core/records/vocabulary'
import { getCardSwipe } from '@/design/press/swipe'
import { cardPose, resultOpacity } from './cardPose'
import { exerciseTexts } from './exerciseTexts'

const vocab = { id: 1, text: 'la cuenta', translation: 'the bill' } as VocabItem

it.each([
  ['Sin palabras', undefined],
  ['La **cuenta** y la **carta**.', ['La ', 'cuenta', ' y la ', 'carta', '.']],
  ['**Cuenta** conmigo', ['Cuenta', ' conmigo']],
])('replaces the practised words of "%s" with blanks', (sentence, expected) => {
  // Blanks are reduced to their answers, so that they compare with plain text. In the last row the
  // text before the first blank is empty, and the filter in `leaveOutBoldWords` drops it.
  const { blanks } = exerciseTexts({ type: 'fill_in', data: { sentence }, vocab })
  expect(blanks?.segments.map((part) => (typeof part === 'string' ? part : part.answer))).toEqual(expected)
})

it('shows the translation of the sentence or, without one, that of the word', () => {
  const data = { sentence: 'La **cuenta**', translation: 'The **bill**, please' }
  expect(exerciseTexts({ type: 'repeat', data, vocab })).toMatchObject({
    sentence: 'La cuenta',
    translation: 'The bill, please',
  })
  expect(exerciseTexts({ type: 'repeat', vocab })).toMatchObject({ sentence: 'la cuenta', translation: 'the bill' })
})

// In the last row the speed outweighs the distance: 70 points upwards, released at 500 downwards,
// goes down.
it.each([
  [59, 300, null],
  [61, 0, 'down'],
  [-61, 0, 'up'],
  [-20, -401, 'up'],
  [-70, 500, 'down'],
])('takes a release after %i points at %i points per second as a swipe: %s', (translationY, velocityY, expected) => {
  expect(getCardSwipe({ translationY, velocityY })).toBe(expected)
})

it('moves the second card exactly to the place of the front card', () => {
  // At 300 points the progress is 1, so the scale is 0.85 + 0.15 = 1 and `y` is zero. `closeTo`
  // accepts the negative zero that the formula gives.
  const arrived = cardPose(1, -300, 500)
  const { opacity, scale, contentOpacity } = cardPose(0, 0, 500)
  expect(arrived).toMatchObject({ opacity, scale, contentOpacity, y: expect.closeTo(0) })
})

it('shows "Mastered" at half opacity after 30 points upwards, and "Still Learning" not at all', () => {
  expect([resultOpacity(-30, 'up'), resultOpacity(-30, 'down')]).toEqual([0.5, 0])
})
