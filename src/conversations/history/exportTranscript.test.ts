/*
 * Tests the export with a replaced share function: the text that reaches it, and the toasts that
 * follow a failure.
 */
import { useClassicToastStore } from '@/core/stores/useClassicToastStore'
import { useToastStore } from '@/core/stores/useToastStore'
import { exportTranscript } from './exportTranscript'

const talk = [
  { role: 'assistant', transcript: 'Hola' },
  { role: 'user', transcript: 'Buenos días' },
]

/** Replaces the browser's share sheet. `end` runs when it closes, and can make sharing fail. */
function shareSheet(end: () => Promise<void>) {
  const share = jest.fn(end)
  // Changes the global `navigator`. The replacement stays there until the next call, so each test
  // has to set its own.
  Object.assign(navigator, { share, canShare: () => true })
  return share
}

// The toast store outlives a single test, so a toast left over from one would be seen by the next.
beforeEach(() => {
  useToastStore.getState().clear()
  jest.spyOn(console, 'error').mockImplementation()
})

it('shares the transcript as text, with one line per turn', async () => {
  const share = shareSheet(async () => {})
  await exportTranscript(talk)
  expect(share).toHaveBeenCalledWith({ text: 'Brimo: Hola\nYou: Buenos días' })
})

it('shows an error if sharing fails, but not if the learner closes the share sheet', async () => {
  // The closed sheet has to come first. The store is still empty then, while the toast of the
  // second case would make the check for null fail.
  shareSheet(() => Promise.reject(new DOMException('Closed by the user', 'AbortError')))
  await exportTranscript(talk)
  expect(useToastStore.getState().toast).toBeNull()

  shareSheet(() => Promise.reject(new DOMException('No permission', 'NotAllowedError')))
  await exportTranscript(talk)
  const message = 'Failed to export transcript. Please try again.'
  expect(useToastStore.getState().toast).toMatchObject({ message, variant: 'error' })
  // A failure has to reach both toast stores, with the same message.
  expect(useClassicToastStore.getState().toast).toMatchObject({ title: 'Export Error', message })
})
