import { enterAudioMode } from '@/platform/audioSession'
import { stopAudioSession } from '@/platform/voiceRoomSdk'

const users = new Set<object>()

/** Voice rooms and the recorder share the device's sound: the last to leave gives it back. */
export function holdSound(user: object) {
  users.add(user)
}

export async function releaseSound(user: object) {
  users.delete(user)
  try {
    if (users.size === 0) await stopAudioSession()
  } finally {
    if (users.size === 0) await enterAudioMode('idle')
  }
}
