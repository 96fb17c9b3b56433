import { Redirect } from 'expo-router'
import { useAuth } from '@/core/account/useAuth'
import { useIsNewFlow } from '@/start/useIsNewFlow'

/** Opens the app's first screen if no route matches the URL. */
export default function NotFound() {
  const { user } = useAuth()
  const classicStart = user ? '/(authenticated)/(tabs)' : '/(onboarding)'
  return <Redirect href={useIsNewFlow() ? '/new' : classicStart} />
}
