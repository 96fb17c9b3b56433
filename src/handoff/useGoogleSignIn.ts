import { useState } from 'react'
import type { GoogleCredential } from '@/core/account/signInWithGoogle'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { captureError } from '@/core/report'
import { settings } from '@/core/settings'
import { useLatestRef } from '@/core/useLatestRef'
import { useOneAtATime } from '@/design/press/useOneAtATime'
import { chooseGoogleAccount } from '@/platform/services/googleSignIn'

type Options = {
  /** Signs in or up with the account that the learner has chosen. */
  onChosen: (credential: GoogleCredential) => Promise<void> | void
  /** Shows an error, also if `onChosen` has failed. Not called if the learner cancels. */
  onError: () => void
}

/**
 * For a button that signs in or up with Google. `chooseAccount` shows the learner's Google accounts and calls `onChosen`
 * with the chosen one. `isSubmitting` is true from the tap until `onChosen` has finished.
 */
export function useGoogleSignIn(options: Options) {
  const [isSubmitting, setSubmitting] = useState(false)
  const latestOptions = useLatestRef(options)

  async function chooseAndSubmit() {
    const account = await chooseGoogleAccount(settings.google)
    if (!account) return // the learner has cancelled
    if (!account.idToken) throw new Error('no ID token present!')
    const { idToken, givenName, fullName } = account
    useUserOnboardingData.setState({ givenName, fullName })
    await latestOptions.current.onChosen({ provider: 'google', token: idToken })
  }

  const chooseAccount = useOneAtATime(async () => {
    setSubmitting(true)
    try {
      await chooseAndSubmit()
    } catch (error) {
      captureError('[loginWithGoogle] Failed to sign in with Google', error)
      latestOptions.current.onError()
    }
    setSubmitting(false)
  })

  return { isSubmitting, chooseAccount: () => void chooseAccount() }
}
