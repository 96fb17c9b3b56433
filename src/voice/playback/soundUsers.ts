import { enterAudioMode } from '@/platform/sound/audioSession'
import { stopAudioSession } from '@/platform/sound/voiceRoomSdk'

const users = new Set<object>()

/**
 * Voice rooms and the recorder share the device's audio session. It ends when the last of them calls `releaseSound`.
 */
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
