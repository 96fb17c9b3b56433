import { Stack } from 'expo-router'
import { StyleSheet } from 'react-native'
import { useAuth, useStartProblem } from '@/core/account/useAuth'
import { colors } from '@/design/tokens'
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
    <Stack screenOptions={{ headerShown: false, contentStyle: styles.untilItIsDrawn }}>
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

const styles = StyleSheet.create({ untilItIsDrawn: { backgroundColor: colors.background.default } })
