import { useEffect, useRef, useState } from 'react'
import type { GoogleCredential } from '@/core/account/signInWithGoogle'
import { captureError } from '@/core/report'
import { settings } from '@/core/settings'
import { useLatestRef } from '@/design/useLatestRef'
import { useOneAtATime } from '@/design/useOneAtATime'
import { chooseGoogleAccount } from '@/platform/googleSignIn'

type Options = {
  /** Signs in or up with the account that the learner has chosen. */
  onChosen: (credential: GoogleCredential, givenName: string | null) => Promise<void> | void
  /** Shows an error. Not called if the learner cancels. */
  onError: () => void
}

/**
 * `chooseAccount` shows the learner's Google accounts, then calls `onChosen`, unless the learner has left the screen
 * before Google has answered. `isSubmitting` is true until `onChosen` has ended.
 */
export function useGoogleSignIn(options: Options) {
  const [isSubmitting, setSubmitting] = useState(false)
  const latestOptions = useLatestRef(options)
  const hasLeft = useHasLeft()

  const chooseAccount = useOneAtATime(async () => {
    setSubmitting(true)
    try {
      const account = await chooseGoogleAccount(settings.google)
      if (account && !hasLeft.current) {
        if (!account.idToken) throw new Error('no ID token present!')
        await latestOptions.current.onChosen({ provider: 'google', token: account.idToken }, account.givenName)
      }
    } catch (error) {
      captureError('[loginWithGoogle] Failed to sign in with Google', error)
      latestOptions.current.onError()
    }
    setSubmitting(false)
  })

  return { isSubmitting, chooseAccount: () => void chooseAccount() }
}

function useHasLeft() {
  const hasLeft = useRef(false)
  useEffect(() => {
    hasLeft.current = false
    return () => {
      hasLeft.current = true
    }
  }, [])
  return hasLeft
}
