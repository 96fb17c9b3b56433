/*
 * Checks `useWebSocket` against a sandbox server: it types a word, has the sandbox close the
 * socket with code 4000, and types again through the same hook.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { control, signInLearner, startSandbox } from '@/core/testing/sandbox'
import { useWebSocket } from './useWebSocket'

startSandbox()

it('receives words from the server again after the connection was lost', async () => {
  const warnings = jest.spyOn(console, 'warn').mockImplementation()
  await signInLearner()
  const { result, unmount } = renderHook(useWebSocket)
  const words: unknown[] = []
  await act(() => result.current.connect('/vocab/add', { language: 'Spanish', native_language: 'English' }))
  // Registered once: the handler must survive the reconnect for the second word to arrive.
  result.current.on('vocab_stream', ({ data }) => words.push(data))
  const type = (text: string) => result.current.sendMessage({ type: 'user_typed_input', data: { text } })

  type('pan')
  await waitFor(() => expect(words).toMatchObject([{ vocab: { text: 'el pan' } }]))

  await control('/sockets', { code: 4000 })
  // The warning shows that the client has noticed the loss; typing earlier could use the old
  // socket.
  await waitFor(() => expect(warnings).toHaveBeenCalledWith('[socket] WebSocket abnormal close'))
  type('queso')
  await waitFor(() => expect(words).toHaveLength(2))
  expect(result.current.connectionState).toBe('connected')
  unmount()
})
