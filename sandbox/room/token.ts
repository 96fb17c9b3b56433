import { randomUUID } from 'node:crypto'
import { settings } from '../settings.ts'
import { signToken, verifyToken } from '../signing.ts'

const AUDIENCE = 'voice-room'
const ONE_DAY = 24 * 60 * 60
/** A real server accepts only tokens with its own key. */
const key = settings.liveKitAddress ? Buffer.from(settings.liveKitSecret) : undefined

/** Creates a LiveKit token for the room of a conversation. By default for its learner. */
export function createRoomToken({ id, learnerId }: { id: number; learnerId: string }, identity = learnerId) {
  // Several sandboxes can use the same server, so the conversation's id would not be unique.
  const room = `conversation-${id}-${learnerId}`
  const video = { room, roomJoin: true, canPublish: true, canSubscribe: true, canPublishData: true }
  const grants = identity === learnerId ? video : { ...video, roomCreate: true, roomAdmin: true }
  const claims = { iss: settings.liveKitKey, sub: identity, metadata: randomUUID(), video: grants }
  return signToken(AUDIENCE, claims, ONE_DAY, key)
}

/** Returns null if the token is invalid. `visitId` stays the same when the learner reconnects. */
export async function readRoomToken(token: string) {
  // A real server replaces the token during the visit. Its tokens have no audience, but the same metadata.
  const claims = await verifyToken(settings.liveKitAddress ? undefined : AUDIENCE, token, key)
  const room = (claims?.video as { room?: string } | undefined)?.room
  const conversationId = Number(room?.split('-')[1])
  return claims?.sub && conversationId
    ? { conversationId, identity: claims.sub, visitId: String(claims.metadata) }
    : null
}
