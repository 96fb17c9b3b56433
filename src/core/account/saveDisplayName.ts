import { updateUser } from '../api/user'
import { captureError } from '../report'
import { showError } from '../stores/showError'
import { isSignedIn, useAuth } from './useAuth'

const showName = (display_name: string | null) =>
  useAuth.setState(({ user }) => ({ user: user && { ...user, display_name } }))

/** Shows the new name at once. If the server has not saved it, shows an error and the old name again. */
export async function saveDisplayName(newName: string) {
  const { user } = useAuth.getState()
  showName(newName)
  try {
    await updateUser({ display_name: newName })
  } catch (error) {
    if (!isSignedIn(user?.id)) return
    showName(user?.display_name ?? null)
    showError('error.account.name')
    captureError('[Account] Failed to update display name', error)
  }
}
