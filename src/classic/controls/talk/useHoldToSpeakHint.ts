import { useAuth } from '@/core/account/useAuth'
import { updateUser } from '@/core/api/user'
import { captureWarning } from '@/core/report'

/**
 * The hint that explains the talk button until the learner has pressed it once. The server remembers the press, so
 * the hint does not return on another device.
 */
export function useHoldToSpeakHint() {
  const { user } = useAuth()
  const isWanted = !!user && !user.convo_tutorial
  return {
    isWanted,
    hide() {
      if (!isWanted) return
      useAuth.setState({ user: { ...user, convo_tutorial: true } })
      updateUser({ convo_tutorial: true }).catch((error) =>
        captureWarning('[handlePressIn] Failed to mark convo_tutorial complete', error),
      )
    },
  }
}
