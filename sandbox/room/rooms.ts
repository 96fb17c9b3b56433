import type { Conversation } from '../conversationTypes.ts'
import { settings } from '../settings.ts'
import { SandboxTransport } from './SandboxTransport.ts'
import { Tutor } from './tutor/Tutor.ts'
import { VocabCoach } from './tutor/VocabCoach.ts'
import { VoiceRoom } from './VoiceRoom.ts'

/** Loaded only for a real server, because its native library does not run on every machine. */
const liveKit = settings.liveKitAddress ? await import('./LiveKitTransport.ts') : undefined

const rooms = new Map<number, VoiceRoom>()

/** Returns the room of a conversation, and adds its tutor if there is none. */
export function openRoom(conversation: Conversation) {
  const room = rooms.get(conversation.id) ?? createRoom(conversation)
  const TutorClass = conversation.kind === 'vocab_practice' ? VocabCoach : Tutor
  room.tutor ??= new TutorClass(room, conversation)
  return room
}

function createRoom(conversation: Conversation) {
  const { id } = conversation
  const room: VoiceRoom = new VoiceRoom(
    id,
    (room) => (liveKit ? new liveKit.LiveKitTransport(room, conversation) : new SandboxTransport(room)),
    () => {
      if (rooms.get(id) === room) rooms.delete(id)
    },
  )
  rooms.set(id, room)
  return room
}

/** Returns the room of a conversation. Default: the latest room. */
export function findRoom(conversationId: number | undefined) {
  return conversationId === undefined ? [...rooms.values()].at(-1) : rooms.get(conversationId)
}
