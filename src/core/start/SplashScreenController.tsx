import { useEffect } from 'react'
import { useAccount } from '@/core/account/account'
import { hideSplash } from '@/platform/splash'

/** Lets the splash go once there is something to show. */
export function SplashScreenController() {
  const isReady = useAccount(({ authInitialized, failedChecks }) => authInitialized || failedChecks > 0)
  useEffect(() => {
    if (isReady) hideSplash()
  }, [isReady])
  return null
}
