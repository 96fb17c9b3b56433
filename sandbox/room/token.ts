import { signToken, verifyToken } from '../signing.ts'

const AUDIENCE = 'voice-room'
const ONE_DAY = 24 * 60 * 60

export function createRoomToken(conversation: { id: number; learnerId: string }) {
  const room = `conversation-${conversation.id}`
  const video = { room, roomJoin: true, canPublish: true, canSubscribe: true, canPublishData: true }
  return signToken(AUDIENCE, { iss: 'sandbox', sub: conversation.learnerId, video }, ONE_DAY)
}

export async function readRoomToken(token: string) {
  const claims = await verifyToken(AUDIENCE, token)
  const room = (claims?.video as { room?: string } | undefined)?.room
  const conversationId = Number(room?.replace('conversation-', ''))
  return claims?.sub && conversationId ? { conversationId, identity: claims.sub } : null
}
