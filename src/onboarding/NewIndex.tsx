import { useIsFocused, useRouter } from 'expo-router'
import { useEffect } from 'react'
import { useAuth } from '@/core/account/useAuth'

/** Where the new flow begins: at home for a learner, else with the onboarding. */
export function NewIndex() {
  const { user, authInitialized } = useAuth()
  const router = useRouter()
  // Under another screen it leads nobody away.
  const isFocused = useIsFocused()
  useEffect(() => {
    if (!authInitialized || !isFocused) return
    // Not at once, as `Redirect` does: the router is still leaving an address that was not allowed, and would miss it.
    const timer = setTimeout(() => router.replace(user ? '/new/home' : '/new/onboarding/intro'))
    return () => clearTimeout(timer)
  }, [user, authInitialized, isFocused, router])
  return null
}
