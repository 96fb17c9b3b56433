import { networkInterfaces } from 'node:os'
import type { Conversation } from '../conversations.ts'
import { settings } from '../settings.ts'
import { Tutor } from './tutor/Tutor.ts'
import { VoiceRoom } from './VoiceRoom.ts'

const rooms = new Map<number, VoiceRoom>()

/** The room of a conversation, with its tutor in it. */
export function openRoom(conversation: Conversation) {
  const { id } = conversation
  const room = rooms.get(id) ?? new VoiceRoom(`conversation-${id}`, hostAddresses(), () => rooms.delete(id))
  room.tutor ??= new Tutor(room, conversation)
  rooms.set(id, room)
  return room
}

/** A phone in the same network needs this machine's own addresses. */
function hostAddresses() {
  if (settings.host === '127.0.0.1') return ['127.0.0.1']
  const addresses = Object.values(networkInterfaces()).flatMap((addresses) => addresses ?? [])
  return addresses.filter(({ family }) => family === 'IPv4').map(({ address }) => address)
}
