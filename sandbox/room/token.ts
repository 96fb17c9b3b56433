import { findConversation } from '../conversations.ts'
import { signToken, verifyToken } from '../signing.ts'
import { liveKit, openRoom } from './rooms.ts'

const AUDIENCE = 'voice-room'
const ONE_DAY = 24 * 60 * 60

export async function createRoomToken(conversation: { id: number; learnerId: string }) {
  if (liveKit) {
    // The sandbox does not see who joins a real server, so the tutor joins as soon as the learner may.
    openRoom((await findConversation(conversation.id))!)
    return liveKit.createToken(conversation.learnerId, conversation.id)
  }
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
