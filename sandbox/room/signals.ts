/*
 * Translates between LiveKit's binary protocol messages and the room's code: it writes signals to
 * a WebSocket and reads the join request.
 */
import { gunzipSync } from 'node:zlib'
import { JoinRequest, SignalResponse, WrappedJoinRequest, WrappedJoinRequest_Compression } from '@livekit/protocol'
import type { WebSocket } from 'ws'

type Message = NonNullable<ConstructorParameters<typeof SignalResponse>[0]>['message']

export function sendSignal(socket: WebSocket, message: Message) {
  // A signal for a socket that is still connecting or already closing is dropped without an error.
  if (socket.readyState === socket.OPEN) socket.send(new SignalResponse({ message }).toBinary())
}

/**
 * Limits the unpacked size to 1 MiB, as a small gzip input can grow enormously. `gunzipSync`
 * throws beyond it.
 */
const MAX_JOIN_REQUEST_BYTES = 1024 * 1024

/** Decodes the query parameter `join_request`: base64url, optionally compressed. */
export function readJoinRequest(text: string) {
  const wrapped = WrappedJoinRequest.fromBinary(Buffer.from(text, 'base64url'))
  // Any compression value other than GZIP is read as plain bytes.
  const isCompressed = wrapped.compression === WrappedJoinRequest_Compression.GZIP
  return JoinRequest.fromBinary(
    isCompressed ? gunzipSync(wrapped.joinRequest, { maxOutputLength: MAX_JOIN_REQUEST_BYTES }) : wrapped.joinRequest,
  )
}
