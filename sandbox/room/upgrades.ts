import http, { type IncomingMessage } from 'node:http'
import https from 'node:https'
import { type Duplex, pipeline } from 'node:stream'

/** A request for a WebSocket, as Node's server reports it. */
export type Upgrade = {
  request: IncomingMessage
  socket: Duplex
  /** Data that the client has sent right after the request. */
  head: Buffer
}

export function refuseUpgrade(socket: Duplex, status: string) {
  socket.end(`HTTP/1.1 ${status}\r\nConnection: close\r\nContent-Length: 0\r\n\r\n`)
}

/** Forwards the request to `server`, and connects the two sockets if it accepts. */
export function forwardUpgrade({ request, socket, head }: Upgrade, server: URL) {
  const { request: send } = server.protocol === 'https:' ? https : http
  const forwarded = send(new URL(request.url ?? '/', server), { headers: { ...request.headers, host: server.host } })
  forwarded.on('upgrade', ({ headers }, serverSocket, serverHead) => {
    if (socket.destroyed) return serverSocket.destroy() // `pipeline` would throw
    const lines = Object.entries(headers).map(([name, value]) => `${name}: ${value}\r\n`)
    socket.write(`HTTP/1.1 101 Switching Protocols\r\n${lines.join('')}\r\n`)
    socket.write(serverHead)
    serverSocket.write(head)
    // Also closes each of the two when the other closes.
    pipeline(socket, serverSocket, socket, () => undefined)
  })
  forwarded.on('response', ({ statusCode, statusMessage }) => refuseUpgrade(socket, `${statusCode} ${statusMessage}`))
  forwarded.on('error', (error) => {
    console.warn(`[room] ${server.host} could not be reached: ${error.message}`)
    refuseUpgrade(socket, '502 Bad Gateway')
  })
  forwarded.end()
}
