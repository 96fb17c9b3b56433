import { act, fireEvent, render, screen } from '@testing-library/react'
import { fetchTranslation } from '@/core/api/language'
import { TranscriptContent } from './TranscriptContent'
import { useTranscriptStore } from './useTranscriptStore'

jest.mock('react-native-svg', () => ({ __esModule: true, default: () => null }))
jest.mock('../controls/icons/Ionicons', () => ({ Ionicons: () => null }))
jest.mock('@/core/api/language', () => ({ fetchTranslation: jest.fn() }))

it('shows a translation below its own sentence, but not in another conversation that was opened since', async () => {
  const showConversation = (transcript: string) =>
    act(() => useTranscriptStore.getState().setTranscript([{ role: 'assistant', transcript }]))
  const translations = [Promise.withResolvers<string>(), Promise.withResolvers<string>()] as const
  for (const { promise } of translations) jest.mocked(fetchTranslation).mockReturnValueOnce(promise)
  render(<TranscriptContent convoId={1} mode="lesson" language="Spanish" voice="sage" />)

  showConversation('Hola')
  fireEvent.click(screen.getByLabelText('Translate'))
  showConversation('Adiós')
  await act(async () => translations[0].resolve('Hello'))
  expect(screen.queryByText('Hello')).toBeNull()

  showConversation('Hola')
  fireEvent.click(screen.getByLabelText('Translate'))
  await act(async () => translations[1].resolve('Hello'))
  expect(screen.getByText('Hello')).toBeTruthy()
})
