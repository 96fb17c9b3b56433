import { Stack } from 'expo-router'
import { StyleSheet } from 'react-native'
import { useAuth } from '@/core/account/useAuth'
import { colors } from '@/design/tokens'
import { StartProblem } from './StartProblem'
import { useIsNewFlow } from './useIsNewFlow'
import { usePreloading } from './usePreloading'

/** Allows only one group of routes: the new screens, or the classic ones with or without an account. */
export function RootNavigator() {
  const { authInitialized, user } = useAuth()
  const isNewFlow = useIsNewFlow()
  usePreloading()
  // Without an allowed group, the stack would lose the URL that opened the app. So it is rendered only when the
  // account is known.
  if (!authInitialized) return <StartProblem />
  return (
    <Stack screenOptions={{ headerShown: false, contentStyle: styles.screen }}>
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

const styles = StyleSheet.create({ screen: { backgroundColor: colors.background.default } })
