import { useRouter } from 'expo-router'
import { useEffect } from 'react'

/**
 * Returns to the home. Shown in place of a conversation if the screen was opened by a reload, or by the browser's Back
 * or Forward button, because a conversation can't be opened twice.
 */
export function ReturnHome() {
  const router = useRouter()
  useEffect(() => router.dismissTo('/(authenticated)/(tabs)'), [router])
  return null
}
