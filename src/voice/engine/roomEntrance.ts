import type { VoiceRoomOperations } from '../VoiceRoomClient'

/** One room at a time: a new join waits until the one before it, finished or not, has left. */
export function createRoomEntrance({ connect, disconnect }: VoiceRoomOperations) {
  let joining = false
  let leaving: Promise<void> | undefined

  function leave() {
    leaving ??= disconnect()
      .catch(() => {}) // the room is gone either way
      .finally(() => {
        leaving = undefined
      })
    return leaving
  }

  return {
    leave,
    isJoining: () => joining,
    /** Settles when a room may be joined. */
    async clear() {
      if (joining) leave()
      await leaving
    },
    async join(token: string) {
      await leaving
      joining = true
      try {
        await connect(token)
      } finally {
        joining = false
      }
    },
  }
}
export type RoomEntrance = ReturnType<typeof createRoomEntrance>
