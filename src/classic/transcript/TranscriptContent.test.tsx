import { act, fireEvent, render, screen } from '@testing-library/react'
import { fetchTranslation } from '@/core/api/language'
import { TranscriptContent } from './TranscriptContent'
import { useTranscriptStore } from './useTranscriptStore'

jest.mock('react-native-svg', () => ({ __esModule: true, default: () => null }))
jest.mock('../controls/icons/Ionicons', () => ({ Ionicons: () => null }))
jest.mock('@/core/api/language', () => ({ fetchTranslation: jest.fn() }))

it('shows a translation only below its own sentence, even if it arrives late', async () => {
  const showConversation = (transcript: string) =>
    act(() => useTranscriptStore.getState().setTranscript([{ role: 'assistant', transcript }]))
  const translation = Promise.withResolvers<string>()
  jest.mocked(fetchTranslation).mockReturnValueOnce(translation.promise)
  render(<TranscriptContent convoId={1} mode="lesson" language="Spanish" voice="sage" />)

  showConversation('Hola')
  fireEvent.click(screen.getByLabelText('Translate'))
  showConversation('Adiós')
  await act(async () => translation.resolve('Hello'))
  expect(screen.queryByText('Hello')).toBeNull()
  showConversation('Hola')
  expect(screen.getByText('Hello')).toBeTruthy()
})
