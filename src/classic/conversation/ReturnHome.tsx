import { useRouter } from 'expo-router'
import { useEffect } from 'react'

/** Returns to the home. Rendered if a reload or a link opens the URL of a conversation that has not been started. */
export function ReturnHome() {
  const router = useRouter()
  useEffect(() => router.dismissTo('/(authenticated)/(tabs)'), [router])
  return null
}
