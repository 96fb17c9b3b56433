import { useAuth } from '@/core/account/useAuth'
import { updateUser } from '@/core/api/user'
import { captureWarning } from '@/core/report'

/**
 * Decides whether the talk button explains itself. `hide` stores on the server that the learner has pressed it, so the
 * hint never returns, on any device.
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
