import { updateUser } from '../api/user'
import { saveToAccount } from './saveToAccount'
import { useAuth } from './useAuth'

export async function saveDisplayName(display_name: string) {
  const isSaved = await saveToAccount(() => updateUser({ display_name }))
  if (isSaved) useAuth.setState(({ user }) => ({ user: user && { ...user, display_name } }))
}
