/*
 * Checks each kind of label against a fixed clock, and the empty result for text that is not a
 * date.
 */
import { formatConversationTimestamp } from './conversationTimestamp'

const names = { now: 'Now', yesterday: 'Yesterday', locale: 'en' }

// At ten past midnight, twenty minutes ago is already the previous day. Code that counted elapsed
// hours instead of calendar days would fail that case.
beforeEach(() => jest.useFakeTimers({ now: new Date(2025, 2, 12, 0, 10) }))
afterEach(() => jest.useRealTimers())

it.each([
  ['a few seconds ago', new Date(2025, 2, 12, 0, 9, 30), 'Now'],
  ['two minutes in the future', new Date(2025, 2, 12, 0, 12), 'Now'],
  ['today', new Date(2025, 2, 12, 0, 5), '12:05 AM'],
  ['twenty minutes ago, but before midnight', new Date(2025, 2, 11, 23, 50), 'Yesterday'],
  ['four days ago', new Date(2025, 2, 8, 23, 59), 'Saturday'],
  ['a week ago', new Date(2025, 2, 5, 12), 'Mar 5'],
  ['last year', new Date(2024, 11, 31, 12), 'Dec 31, 2024'],
])('returns the right text for a conversation %s', (_, created, label) => {
  // `toISOString` writes the time in UTC, but the instant stays the same, so the local labels
  // still match.
  expect(formatConversationTimestamp(created.toISOString(), names)).toBe(label)
})

it('returns an empty text for an invalid date', () => {
  expect(formatConversationTimestamp('soon', names)).toBe('')
})
