import { Redirect } from 'expo-router'
import { useAuth } from '@/core/account/useAuth'
import { useIsNewFlow } from '@/start/useIsNewFlow'

/** Opens the app's first screen if no route matches the URL. */
export default function NotFound() {
  const { user } = useAuth()
  const isNewFlow = useIsNewFlow()
  if (isNewFlow) return <Redirect href="/new" />
  // Both groups of classic screens have the URL `/`, so the group must be named.
  return <Redirect href={user ? '/(authenticated)/(tabs)' : '/(onboarding)'} />
}
