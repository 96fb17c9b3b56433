/*
 * Lets learners into the voice rooms by WebSocket, and answers over HTTP whether a token is valid.
 * Both ways go through `readVisit`, which turns the token in the address into a visit with its
 * conversation. An accepted socket is passed to the conversation's room, and a refused one gets an
 * HTTP status.
 */
import type { Server } from 'node:http'
import { findConversation } from '../conversations.ts'
import { openRoom } from './rooms.ts'
import { readRoomToken } from './token.ts'
import { refuseUpgrade, type Upgrade } from './upgrades.ts'
import { startSpeechProcess } from './voice/speech.ts'

const SOCKET_PATH = '/rtc/v1'

/** Handles WebSocket requests to the voice rooms. Ignores all others, which have listeners of their own. */
export function attachVoiceRooms(server: Server) {
  startSpeechProcess()
  server.on('upgrade', (request, socket, head) => {
    const address = URL.parse(request.url ?? '/', 'http://room')
    // Returns without touching the socket, so another listener can still handle it. `/rtc/v2`
    // passes this check, but `enter` refuses it with 401.
    if (!address?.pathname.startsWith('/rtc')) return
    // An `error` event without a listener would end the process, for example if the connection
    // breaks during the token check.
    socket.on('error', () => socket.destroy())
    enter(address, { request, socket, head }).catch((error) => {
      console.warn('[room] A learner could not join', error)
      refuseUpgrade(socket, '400 Bad Request')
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

async function enter(address: URL, upgrade: Upgrade) {
  const visit = address.pathname === SOCKET_PATH ? await readVisit(address) : null
  if (!visit) return refuseUpgrade(upgrade.socket, '401 Unauthorized')
  const { conversation, identity, visitId } = visit
  openRoom(conversation).enter({ ...upgrade, identity, visitId })
}

/**
 * Gives null if the token yields no claims or its conversation is not found. Both callers then
 * answer 401.
 */
async function readVisit(address: URL) {
  const claims = await readRoomToken(address.searchParams.get('access_token') ?? '')
  const conversation = claims && (await findConversation(claims.conversationId))
  return conversation ? { ...claims, conversation } : null
}
