import { updateUser } from '../api/user'
import { useAuth } from './useAuth'

export async function saveDisplayName(display_name: string) {
  const renamed = await updateUser({ display_name })
  // The learner may have signed out during the request.
  useAuth.setState(({ user }) => ({ user: user?.id === renamed.id ? renamed : user }))
}
