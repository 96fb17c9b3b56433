import { useRouter } from 'expo-router'

/** Goes back one screen; from the first screen of its stack, to the classic tabs. */
export function useBackOrHome() {
  const router = useRouter()
  return () => {
    if (router.canGoBack()) router.back()
    else router.replace('/(authenticated)/(tabs)')
  }
}
