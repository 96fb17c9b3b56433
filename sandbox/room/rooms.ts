import type { Conversation } from '../conversations.ts'
import { ownAddresses } from '../ownAddresses.ts'
import { settings } from '../settings.ts'
import { Tutor } from './tutor/Tutor.ts'
import { VocabCoach } from './tutor/VocabCoach.ts'
import { VoiceRoom } from './VoiceRoom.ts'

/** Loaded only for a real server, because it brings a large library. */
export const liveKit = settings.liveKitAddress ? await import('./LiveKitRoom.ts') : undefined

const rooms = new Map<number, VoiceRoom>()

/** Phones need this machine's address in their network. */
const hostAddresses = () => (settings.host === '127.0.0.1' ? ['127.0.0.1'] : ownAddresses())

/** Returns the room of a conversation, and adds its tutor if there is none. */
export function openRoom(conversation: Conversation) {
  const { id } = conversation
  const room = rooms.get(id) ?? createRoom(id)
  const TutorClass = conversation.kind === 'vocab_practice' ? VocabCoach : Tutor
  room.tutor ??= new TutorClass(room, conversation)
  return room
}

function createRoom(id: number) {
  const onClosed = () => {
    if (rooms.get(id) === room) rooms.delete(id)
  }
  const room = liveKit ? new liveKit.LiveKitRoom(id, onClosed) : new VoiceRoom(id, hostAddresses(), onClosed)
  rooms.set(id, room)
  return room
}

/** Returns the room of a conversation. Default: the latest room. */
export function findRoom(conversationId: number | undefined) {
  return conversationId === undefined ? [...rooms.values()].at(-1) : rooms.get(conversationId)
}
