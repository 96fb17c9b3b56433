import type { IncomingMessage, Server } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer } from 'ws'
import { findConversation } from '../conversations.ts'
import { openRoom } from './rooms.ts'
import { readJoinRequest } from './signals.ts'
import { readRoomToken } from './token.ts'
import { startSpeechProcess } from './voice/speech.ts'

const SOCKET_PATH = '/rtc/v1'
const MAX_SIGNAL_BYTES = 1024 * 1024

/** Handles WebSocket requests to the voice rooms. Ignores all others, which have listeners of their own. */
export function attachVoiceRooms(server: Server) {
  const sockets = new WebSocketServer({ noServer: true, maxPayload: MAX_SIGNAL_BYTES })
  startSpeechProcess()
  server.on('upgrade', (request, socket, head) => {
    const address = URL.parse(request.url ?? '/', 'http://room')
    if (!address?.pathname.startsWith('/rtc')) return
    socket.on('error', () => socket.destroy())
    enter(sockets, address, { request, socket, head }).catch((error) => {
      console.warn('[room] A learner could not join', error)
      refuse(socket, '400 Bad Request')
    })
  })
}

/** After a refused socket, the client requests this to find out whether its token is valid. */
export async function answerRoomRequest(request: Request) {
  const address = new URL(request.url)
  const isValid = address.pathname === `${SOCKET_PATH}/validate` && (await readVisit(address)) !== null
  return new Response(isValid ? 'success' : 'invalid token', {
    status: isValid ? 200 : 401,
    headers: { 'Access-Control-Allow-Origin': '*' },
  })
}

type Upgrade = {
  request: IncomingMessage
  socket: Duplex
  head: Buffer
}

async function enter(sockets: WebSocketServer, address: URL, upgrade: Upgrade) {
  const visit = address.pathname === SOCKET_PATH ? await readVisit(address) : null
  if (!visit) return refuse(upgrade.socket, '401 Unauthorized')
  const joinRequest = readJoinRequest(address.searchParams.get('join_request') ?? '')
  sockets.handleUpgrade(upgrade.request, upgrade.socket, upgrade.head, (socket) => {
    // IPv4 addresses can have the form `::ffff:192.168.0.2`.
    const address = upgrade.request.socket.remoteAddress?.replace('::ffff:', '') ?? '127.0.0.1'
    openRoom(visit.conversation).enter(socket, { ...visit, address }, joinRequest)
  })
}

async function readVisit(address: URL) {
  const token = address.searchParams.get('access_token') ?? ''
  const claims = await readRoomToken(token)
  const conversation = claims && (await findConversation(claims.conversationId))
  return conversation ? { token, identity: claims.identity, conversation } : null
}

function refuse(socket: Duplex, status: string) {
  socket.end(`HTTP/1.1 ${status}\r\nConnection: close\r\nContent-Length: 0\r\n\r\n`)
}
