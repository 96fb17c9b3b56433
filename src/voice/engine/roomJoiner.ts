import type { VoiceRoomOperations } from '../VoiceRoomClient'

/** Joins and leaves rooms one after the other: joining waits until the previous room has been left. */
export function createRoomJoiner({ connect, disconnect }: VoiceRoomOperations) {
  let joining = false
  let leaving: Promise<void> | undefined

  function leave() {
    leaving ??= disconnect()
      .catch(() => {}) // the room is closed in any case
      .finally(() => {
        leaving = undefined
      })
    return leaving
  }

  return {
    leave,
    isJoining: () => joining,
    /** Cancels a join that has not finished, and waits until a new room can be joined. */
    async prepareToJoin() {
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
export type RoomJoiner = ReturnType<typeof createRoomJoiner>
