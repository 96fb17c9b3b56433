import type { Context } from 'hono'
import { findConversation } from '../conversations.ts'
import { openRoom } from './rooms.ts'
import { readRoomToken } from './token.ts'
import { refuseUpgrade, type Upgrade } from './upgrades.ts'

const SOCKET_PATH = '/rtc/v1'

/** Lets a learner join the room that their token is for. */
export async function enterVoiceRoom(address: URL, upgrade: Upgrade) {
  const visit = address.pathname === SOCKET_PATH ? await readVisit(address) : null
  if (!visit) return refuseUpgrade(upgrade.socket, '401 Unauthorized')
  const { conversation, identity, visitId } = visit
  openRoom(conversation).enter({ ...upgrade, identity, visitId })
}

/** After a refused socket, the client requests this to find out whether its token is valid. */
export async function validateRoomToken(context: Context) {
  const visit = await readVisit(new URL(context.req.url))
  return visit ? context.text('success') : context.text('invalid token', 401)
}

async function readVisit(address: URL) {
  const claims = await readRoomToken(address.searchParams.get('access_token') ?? '')
  const conversation = claims && (await findConversation(claims.conversationId))
  return conversation ? { ...claims, conversation } : null
}
