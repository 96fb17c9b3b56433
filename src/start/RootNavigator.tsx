import { Stack } from 'expo-router'
import { useAuth, useStartProblem } from '@/core/account/useAuth'
import { ConnectionProblem } from './ConnectionProblem'
import { useIsNewFlow } from './useIsNewFlow'
import { useLoadingAhead } from './useLoadingAhead'

/** Lets only one group of routes be reached: the new screens, or of the classic ones those for this person. */
export function RootNavigator() {
  const { authInitialized, user } = useAuth()
  const problem = useStartProblem()
  const isNewFlow = useIsNewFlow()
  useLoadingAhead()
  // A stack without an open group would lose the address that the app was opened with.
  if (!authInitialized) return problem ? <ConnectionProblem problem={problem} /> : null
  return (
    <Stack screenOptions={{ headerShown: false }}>
      <Stack.Protected guard={isNewFlow}>
        <Stack.Screen name="new" options={{ animation: 'none' }} />
      </Stack.Protected>
      <Stack.Protected guard={!isNewFlow && !!user}>
        <Stack.Screen name="(authenticated)" options={{ animation: 'none' }} />
      </Stack.Protected>
      <Stack.Protected guard={!isNewFlow && !user}>
        <Stack.Screen name="(onboarding)" />
      </Stack.Protected>
    </Stack>
  )
}
