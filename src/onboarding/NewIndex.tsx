import { Redirect } from 'expo-router'
import { useAuth } from '@/core/account/useAuth'

/** Where the new flow begins: at home for a learner, else with the onboarding. */
export function NewIndex() {
  const { user, authInitialized } = useAuth()
  if (!authInitialized) return null
  return <Redirect href={user ? '/new/home' : '/new/onboarding/intro'} />
}
