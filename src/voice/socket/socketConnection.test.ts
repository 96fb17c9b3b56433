/** @jest-environment-options {"customExportConditions": ["node"]} */
import type { AddressInfo } from 'node:net'
import { waitFor } from '@testing-library/react'
import { type WebSocket as PeerSocket, WebSocketServer } from 'ws'
import { tokenUpdateManager } from '@/core/backend'
import { settings } from '@/core/settings'
import { createSocketConnection, type SocketMessage } from './socketConnection'

// The connection reads this same object whenever it opens a socket, so `beforeEach` can set
// `apiHost` once the port is known.
jest.mock('@/core/settings', () => ({
  settings: { backendAddress: 'http://localhost', backendPublicKey: 'key' },
}))

/** The server, the messages that it received, and its open sockets. */
let server: WebSocketServer
let received: SocketMessage[]
let peers: PeerSocket[]
/**
 * While false, a new socket opens but gets no `session_initialized`, so the client is not
 * "connected" and queues its messages.
 */
let accepting: boolean

beforeEach(async () => {
  jest.spyOn(console, 'warn').mockImplementation()
  jest.spyOn(console, 'error').mockImplementation()
  received = []
  peers = []
  accepting = false
  server = new WebSocketServer({ port: 0 })
  await new Promise((resolve) => server.once('listening', resolve))
  Object.assign(settings, { apiHost: `http://localhost:${(server.address() as AddressInfo).port}/api` })
  server.on('connection', (peer) => {
    peers.push(peer)
    if (accepting) welcome(peer)
    peer.on('message', (frame) => received.push(JSON.parse(String(frame))))
    // Removing closed sockets makes `peers[0]` the current one again after a reconnect.
    peer.on('close', () => peers.splice(peers.indexOf(peer), 1))
  })
})

afterEach(async () => {
  for (const peer of server.clients) peer.terminate()
  await new Promise((resolve) => server.close(resolve))
})

const welcome = (peer: PeerSocket) => peer.send(JSON.stringify({ type: 'session_initialized' }))

/** Makes the server ready, for current and later connections. */
function accept() {
  // The client's socket may not have reached the server yet; with the flag set, the `connection`
  // listener welcomes it on arrival.
  accepting = true
  peers.forEach(welcome)
}

it('queues messages until the server is ready, then sends them in order', async () => {
  const connection = createSocketConnection()
  // `connect` resolves once the socket object exists, not when the server is ready, so both
  // messages below are queued.
  await connection.connect('/vocab/add', { language: 'Spanish' })
  connection.sendMessage({ type: 'user_typed_input', data: { text: 'uno' } })
  connection.sendMessage({ type: 'user_typed_input', data: { text: 'dos' } })
  expect(received).toEqual([])
  accept()
  await waitFor(() => expect(received.map(({ data }) => data)).toEqual([{ text: 'uno' }, { text: 'dos' }]))

  // The first call sends the token; the second repeats the last token and is skipped. "last"
  // travels behind them on the same socket, so once it arrives the count is final.
  tokenUpdateManager.notify('new')
  tokenUpdateManager.notify('new')
  connection.sendMessage({ type: 'last' })
  await waitFor(() => expect(received.at(-1)?.type).toBe('last'))
  expect(received.filter(({ type }) => type === 'token_update')).toHaveLength(1)
  connection.disconnect()
})

it('calls the handlers of a message type, and ignores an invalid message', async () => {
  const connection = createSocketConnection()
  await connection.connect('/vocab/add', {})
  const words: SocketMessage[] = []
  // Register after `connect`, which clears all handlers.
  connection.on('vocab_stream', (message) => words.push(message))
  accept()
  await waitFor(() => expect(connection.getConnectionState()).toBe('connected'))
  // This is not JSON, so the frame is dropped, but the socket stays open for the next one.
  peers[0]?.send('<html>')
  peers[0]?.send(JSON.stringify({ type: 'vocab_stream', data: 'el pan' }))
  await waitFor(() => expect(words).toEqual([{ type: 'vocab_stream', data: 'el pan' }]))
  connection.disconnect()
})

it('reconnects once after an abnormal close, then gives up', async () => {
  const connection = createSocketConnection()
  await connection.connect('/vocab/add', {})
  const failed = jest.fn()
  connection.on('reconnect_failed', failed)
  accept()
  await waitFor(() => expect(connection.getConnectionState()).toBe('connected'))

  // Without a welcome, the state stays "reconnecting" until `accept`. That welcome also resets the
  // retry count to 0, so the next close gets a retry of its own.
  accepting = false
  peers[0]?.close(4000, 'restart')
  await waitFor(() => expect(connection.getConnectionState()).toBe('reconnecting'))
  accept()
  await waitFor(() => expect(connection.getConnectionState()).toBe('connected'))

  accepting = false
  // Closes each later socket before any welcome. The close below raises the retry count from 0 to
  // 1; when the retry is closed too, the count has reached the maximum of 1 and the client gives
  // up.
  server.on('connection', (peer) => peer.close(4000))
  peers[0]?.close(4000)
  await waitFor(() => expect(connection.getConnectionState()).toBe('reconnect_failed'))
  expect(failed).toHaveBeenCalledTimes(1)
  connection.disconnect()
})

it.each([
  ['before its tokens have arrived', false],
  ['while its socket is connecting', true],
])('can disconnect %s and connect again', async (_, hasTokens) => {
  const connection = createSocketConnection()
  const opening = connection.connect('/vocab/add', {})
  // Without this wait, `disconnect` outdates the attempt while it fetches tokens, so it never
  // creates a socket. With it, a socket exists and has to be closed.
  if (hasTokens) await opening
  connection.disconnect()
  expect(connection.getConnectionState()).toBe('disconnected')
  await connection.connect('/vocab/generate', {})
  accept()
  await waitFor(() => expect(connection.getConnectionState()).toBe('connected'))
  connection.disconnect()
  // A socket dropped while connecting closes only after it has opened, so wait for that too.
  await waitFor(() => expect(peers).toHaveLength(0))
})

it('keeps the connection of the newest screen when an older screen disconnects later', async () => {
  const before = createSocketConnection()
  const after = createSocketConnection()
  await before.connect('/vocab/add', {})
  await after.connect('/vocab/generate', {})
  // `after.connect` has already disconnected `before` and become the active connection, which this
  // late call must not clear.
  before.disconnect()
  accept()
  await waitFor(() => expect(after.getConnectionState()).toBe('connected'))
  after.disconnect()
})
