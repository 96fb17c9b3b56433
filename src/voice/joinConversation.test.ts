/*
 * Runs two joins that overlap, and lets the older one get its conversation last. The fake
 * `connectWithToken` only fetches the first token, so no room is needed and `connect` is not
 * called.
 */
import { joinConversation } from './joinConversation'
import { useLiveTranscriptStore } from './tutor/useLiveTranscriptStore'

it('does not count a talk as the previous one, which a slow server has created too late', async () => {
  const conv = { connectWithToken: async (fetchToken: () => Promise<string>) => void (await fetchToken()) }
  const left = Promise.withResolvers<{ id: number; token: string }>()
  const connect = jest.fn()

  // Must be set before the call, because `joinConversation` reads `startedAt` at once. When id 7
  // arrives, 2 differs from 1, so the context keeps id 8.
  useLiveTranscriptStore.setState({ startedAt: 1 })
  const leftJoined = joinConversation(conv, { mode: 'calibration', create: () => left.promise, connect })
  useLiveTranscriptStore.setState({ startedAt: 2 })
  await joinConversation(conv, { mode: 'free_chat', create: async () => ({ id: 8, token: '' }), connect })
  left.resolve({ id: 7, token: '' })
  await leftJoined
  expect(useLiveTranscriptStore.getState().context).toEqual({ conversationId: '8', mode: 'free_chat' })
})
