import { getNetworkStateAsync } from 'expo-network'
import { Keyboard } from 'react-native'
import { createSession } from '@/core/api/conversations'
import { getDeviceInfo } from '@/core/device'
import { captureError } from '@/core/report'
import { useClassicToastStore } from '@/core/stores/useClassicToastStore'
import { requireVoiceSupport } from '@/platform/sound/voiceSupport'
import { checkMicrophonePermission } from '@/voice/room/checkMicrophonePermission'
import { openSession, returnHome, useSessionTransition } from './useSessionTransition'

/** Opens the session screen immediately, while the server creates the conversation. */
export async function startSession({ onMicrophoneDenied }: { onMicrophoneDenied: () => void }) {
  Keyboard.dismiss()
  if (!requireVoiceSupport()) return
  if (!(await checkMicrophonePermission())) return onMicrophoneDenied()
  const { showError } = useClassicToastStore.getState()
  // `isInternetReachable` is false on Android wherever Google's connectivity check is blocked, as in some VPNs.
  const { isConnected } = await getNetworkStateAsync()
  if (!isConnected) {
    return showError('error.network.connection.title', 'error.network.connection.message')
  }

  // A quick second tap also passes the checks above. `openSession` returns false for it.
  if (!openSession()) return
  /** False if the learner has left the session. */
  const isAwaited = () => useSessionTransition.getState().session === 'awaited'
  try {
    const session = await createSession({ deviceInfo: JSON.stringify(getDeviceInfo()) })
    if (isAwaited()) useSessionTransition.setState({ session })
  } catch (error) {
    captureError('[createSession] Failed to initialize session', error)
    if (!isAwaited()) return
    returnHome({ withTutor: true })
    showError('error.conversation.init.title', 'error.conversation.init.message')
  }
}
