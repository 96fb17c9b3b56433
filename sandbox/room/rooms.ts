import type { Conversation } from '../conversations.ts'
import { ownAddresses } from '../ownAddresses.ts'
import { settings } from '../settings.ts'
import { Tutor } from './tutor/Tutor.ts'
import { VocabCoach } from './tutor/VocabCoach.ts'
import { VoiceRoom } from './VoiceRoom.ts'

const rooms = new Map<number, VoiceRoom>()

/** A phone in the same network needs this machine's own addresses. */
const hostAddresses = () => (settings.host === '127.0.0.1' ? ['127.0.0.1'] : ownAddresses())

/** The room of a conversation, with its tutor in it. */
export function openRoom(conversation: Conversation) {
  const { id } = conversation
  const room = rooms.get(id) ?? createRoom(id)
  const Guest = conversation.kind === 'vocab_practice' ? VocabCoach : Tutor
  room.tutor ??= new Guest(room, conversation)
  return room
}

function createRoom(id: number) {
  const room = new VoiceRoom(id, hostAddresses(), () => {
    if (rooms.get(id) === room) rooms.delete(id)
  })
  rooms.set(id, room)
  return room
}

/** The latest room, if none is named. */
export function findRoom(conversationId: number | undefined) {
  return conversationId === undefined ? [...rooms.values()].at(-1) : rooms.get(conversationId)
}
