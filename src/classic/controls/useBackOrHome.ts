import { useNavigation, useRouter } from 'expo-router'

/**
 * Goes back one screen; from the first screen of its stack, to the classic tabs. Does nothing once the learner has left
 * by themselves: a late answer must not close the screen that they are on now.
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
