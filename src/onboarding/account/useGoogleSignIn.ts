import { useRef, useState } from 'react'
import { captureError } from '@/core/report'
import { settings } from '@/core/settings'
import { useToastStore } from '@/core/stores/useToastStore'
import type { OnboardingAuthPayload } from '@/handoff/useOnboardingHomeHandoffStore'
import { chooseGoogleAccount } from '@/platform/googleSignIn'

type Options = {
  /** Opens the report of a failure. */
  area: string
  /** Takes the credential over; the button stays busy once this is done. */
  onCredential: (credential: OnboardingAuthPayload, givenName: string | null) => Promise<void>
  /** The learner chose no account, or something failed: the button is free again. */
  onStop?: () => void
}

/** One sign-in with Google at a time. A failure is told to the learner; a change of mind is none. */
export function useGoogleSignIn({ area, onCredential, onStop }: Options) {
  const [submitting, setSubmitting] = useState(false)
  // The button's own state follows a render later: two quick taps would both pass it.
  const running = useRef(false)

  function stop() {
    running.current = false
    setSubmitting(false)
    onStop?.()
  }

  async function signIn() {
    if (running.current) return
    running.current = true
    setSubmitting(true)
    try {
      const account = await chooseGoogleAccount(settings.google)
      if (!account) return stop()
      await onCredential({ provider: 'google', token: idTokenOf(account) }, account.givenName)
    } catch (error) {
      captureError(`[${area}] Failed to sign in with Google`, error)
      stop()
      useToastStore.getState().showError('error.auth.signIn.message')
    }
  }

  return { submitting, signIn, stop }
}

function idTokenOf({ idToken }: { idToken: string | null }) {
  if (!idToken) throw new Error('No Google ID token present.')
  return idToken
}
