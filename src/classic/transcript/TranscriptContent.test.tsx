/*
 * Checks that a late translation stays with the sentence it was requested for. The test controls
 * when the request resolves and changes the text in between.
 */
import { act, fireEvent, render, screen } from '@testing-library/react'
import { fetchTranslation } from '@/core/api/language'
import { TranscriptContent } from './TranscriptContent'

jest.mock('react-native-svg', () => ({ __esModule: true, default: () => null }))
jest.mock('../controls/icons/Ionicons', () => ({ Ionicons: () => null }))
jest.mock('@/core/api/language', () => ({ fetchTranslation: jest.fn() }))

it('shows a translation only below its own sentence, even if it arrives late', async () => {
  // The id stays '1' for both texts, so only the text itself can tell the sentences apart.
  const transcriptOf = (text: string) => (
    <TranscriptContent
      messages={[{ id: '1', role: 'brimo', text, isFinal: true }]}
      convoId={1}
      mode="lesson"
      language="Spanish"
      voice="sage"
    />
  )
  // Kept open until the test resolves it, after the text has changed.
  const translation = Promise.withResolvers<string>()
  jest.mocked(fetchTranslation).mockReturnValueOnce(translation.promise)
  const { rerender } = render(transcriptOf('Hola'))

  fireEvent.click(screen.getByLabelText('Translate'))
  rerender(transcriptOf('Adiós'))
  await act(async () => translation.resolve('Hello'))
  expect(screen.queryByText('Hello')).toBeNull()
  // No second click: the translation that arrived late must have been kept for its own sentence.
  rerender(transcriptOf('Hola'))
  expect(screen.getByText('Hello')).toBeTruthy()
})
