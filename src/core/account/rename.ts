import { updateUser } from '../api/user'
import { useAuth } from './useAuth'

export async function rename(display_name: string) {
  const renamed = await updateUser({ display_name })
  // A late answer must not bring back somebody who has signed out.
  useAuth.setState(({ user }) => ({ user: user?.id === renamed.id ? renamed : user }))
}
