import { z } from 'zod'
import type { VoiceRoomClient } from '../room/VoiceRoomClient'

const request_id = z.string()
const ExplainMessage = z.discriminatedUnion('type', [
  z.object({ type: z.literal('explain_stream'), data: z.object({ request_id, token: z.string() }) }),
  z.object({ type: z.literal('explain_stream_done'), data: z.object({ request_id }) }),
  z.object({ type: z.literal('explain_error'), data: z.object({ request_id }) }),
])

/** Text arrives in small pieces. They are joined for this long, so that the screen renders less often. */
const FLUSH_MS = 50
/** If no text arrives for this long, for example because the connection was lost, the explanation has failed. */
const MAX_PAUSE_MS = 15_000

type Listener = { onText: (piece: string) => void; onFailure: () => void }

/** Passes the agent's explanation for one request to `listener`. Returns a function that stops this. */
export function streamExplanation(onData: VoiceRoomClient['onData'], requestId: string, listener: Listener) {
  let pending = ''
  const flush = () => {
    const piece = pending
    pending = ''
    if (piece) listener.onText(piece)
  }
  const timer = setInterval(flush, FLUSH_MS)
  let timeout = setTimeout(fail, MAX_PAUSE_MS)
  const unsubscribe = onData((packet) => {
    const message = ExplainMessage.safeParse(packet).data
    if (message?.data.request_id !== requestId) return
    if (message.type === 'explain_stream') {
      pending += message.data.token
      clearTimeout(timeout)
      timeout = setTimeout(fail, MAX_PAUSE_MS)
      return
    }
    flush()
    if (message.type === 'explain_error') fail()
    else stop()
  })
  function fail() {
    stop()
    listener.onFailure()
  }
  function stop() {
    clearInterval(timer)
    clearTimeout(timeout)
    unsubscribe()
  }
  return stop
}
