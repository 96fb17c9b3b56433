import { useNavigation, useRouter } from 'expo-router'

/**
 * Returns a function that goes back one screen, or to the classic tabs if there is no screen to go back to.
 * It does nothing if another screen is in front: a late response must not close a screen that the learner has opened
 * since.
 */
export function useBackOrHome() {
  const router = useRouter()
  const navigation = useNavigation()
  return () => {
    if (!navigation.isFocused()) return
    if (router.canGoBack()) router.back()
    else router.replace('/(authenticated)/(tabs)')
  }
}
