import { updateUser } from '../api/user'
import { createOptimisticChanges } from '../optimisticChanges'
import { useAuth } from './useAuth'

const changeName = createOptimisticChanges({
  getValue: () => useAuth.getState().user?.display_name ?? null,
  setValue: (display_name) => useAuth.setState(({ user }) => ({ user: user && { ...user, display_name } })),
})

/** Shows the new name at once. Rejects if the server has not saved it, and shows the old one again. */
export const saveDisplayName = (newName: string) =>
  changeName(
    () => newName,
    () => updateUser({ display_name: newName }),
  )
