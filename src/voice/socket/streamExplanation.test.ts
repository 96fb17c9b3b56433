/*
 * Runs `streamExplanation` on fake timers, with `explain` standing in for the room: it keeps the
 * registered listener, and `receive` hands messages to it. What the listener passes on collects in
 * `shown`, which the tests compare after moving the clock.
 */
import type { VoiceRoomMessage } from '../room/roomMessages'
import { streamExplanation } from './streamExplanation'

function explain() {
  const shown = { text: '', failed: false }
  let listener: ((message: VoiceRoomMessage) => void) | undefined
  const onData = (next: typeof listener) => {
    listener = next
    return () => {
      listener = undefined
    }
  }
  const stop = streamExplanation(onData, 'mine', {
    onText: (piece) => {
      shown.text += piece
    },
    onFailure: () => {
      shown.failed = true
    },
  })
  const receive = (type: string, token?: string, request_id = 'mine') =>
    listener?.({ type, data: { request_id, token } })
  return { shown, stop, receive }
}

beforeEach(() => jest.useFakeTimers())

it('passes on all text until the explanation ends, and ignores other requests', () => {
  const { shown, receive } = explain()
  receive('explain_stream', 'It ')
  receive('explain_stream', 'Other', 'older')
  // Pieces wait for the 50 ms flush, so nothing is shown yet.
  expect(shown.text).toBe('')
  jest.advanceTimersByTime(50)
  expect(shown.text).toBe('It ')
  receive('explain_stream', 'means')
  // The end message flushes 'means' at once and unsubscribes, so ' more' finds no listener.
  receive('explain_stream_done')
  receive('explain_stream', ' more')
  jest.advanceTimersByTime(100)
  expect(shown).toEqual({ text: 'It means', failed: false })
})

it('reports a failure, unless the explanation was stopped', () => {
  const open = explain()
  open.receive('explain_error')
  expect(open.shown.failed).toBe(true)

  const interrupted = explain()
  interrupted.receive('explain_stream', 'It ')
  // The piece restarted the 15 s limit, so the silence is counted from it.
  jest.advanceTimersByTime(15_000)
  expect(interrupted.shown.failed).toBe(true)

  const closed = explain()
  closed.stop()
  closed.receive('explain_error')
  expect(closed.shown.failed).toBe(false)
})
