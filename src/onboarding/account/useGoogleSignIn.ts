import { useEffect, useRef, useState } from 'react'
import { captureError } from '@/core/report'
import { settings } from '@/core/settings'
import { useToastStore } from '@/core/stores/useToastStore'
import type { OnboardingAuthPayload } from '@/handoff/useOnboardingHomeHandoffStore'
import { chooseGoogleAccount } from '@/platform/googleSignIn'

type Options = {
  /** Error reports begin with this name in brackets. */
  area: string
  /** Uses the credential. `submitting` stays true afterwards, until `stop` is called. */
  onCredential: (credential: OnboardingAuthPayload, givenName: string | null) => Promise<void>
  /** Called when the learner cancels, when the sign-in fails, and by `stop`. */
  onStop?: () => void
}

/** Signs in with Google, one attempt at a time. Shows an error if it fails, but not if the learner cancels. */
export function useGoogleSignIn({ area, onCredential, onStop }: Options) {
  const [submitting, setSubmitting] = useState(false)
  // Unlike `submitting`, this changes at once, and so blocks the second of two quick taps.
  const isRunningRef = useRef(false)
  const hasLeft = useRef(false)
  useEffect(() => {
    hasLeft.current = false
    return () => {
      hasLeft.current = true
    }
  }, [])

  function stop() {
    isRunningRef.current = false
    setSubmitting(false)
    onStop?.()
  }

  async function signIn() {
    if (isRunningRef.current) return
    isRunningRef.current = true
    setSubmitting(true)
    try {
      const account = await chooseGoogleAccount(settings.google)
      if (!account || hasLeft.current) return stop()
      await onCredential({ provider: 'google', token: requireIdToken(account) }, account.givenName)
    } catch (error) {
      captureError(`[${area}] Failed to sign in with Google`, error)
      stop()
      useToastStore.getState().showError('error.auth.signIn.message')
    }
  }

  return { submitting, signIn, stop }
}

function requireIdToken({ idToken }: { idToken: string | null }) {
  if (!idToken) throw new Error('No Google ID token present.')
  return idToken
}
