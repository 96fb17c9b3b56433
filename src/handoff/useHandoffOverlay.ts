import { useRouter } from 'expo-router'
import { useEffect, useEffectEvent } from 'react'
import { useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { signUpWithGoogle } from '@/core/account/signUpWithGoogle'
import { clearOnboardingSelections } from '@/core/account/useUserOnboardingData'
import { wait, waitForNextFrame, waitUntilFound } from '@/core/waiting'
import { BRIMO_HAND_OVER_SPRING } from '@/stage/tutor/pillConstants'
import { useBrimoCoreStore } from '@/voice/tutor/useBrimoCoreStore'
import { addLanguage } from './addLanguage'
import { useNewLanguageOnboardingStore } from './useNewLanguageOnboardingStore'
import { trackHandoff, useOnboardingHomeHandoffStore } from './useOnboardingHomeHandoffStore'
import { waitForHomePlan } from './waitForHomePlan'

/** Time for the overlay to appear, before the conversation under it closes. */
const COVER_MS = 150
/** Time for the home to open under the overlay. */
const NAVIGATION_MS = 120
/** Pause before the overlay fades out, if the learner has cancelled the conversation for a new language. */
const CANCEL_PAUSE_MS = 250
const FADE_MS = 220
/** Maximum time to wait until the home is ready. */
const HOME_STAGED_WAIT_MS = 4000

/** Runs each handoff: opens the home under the overlay, removes the overlay, then creates the account or the plan. */
export function useHandoffOverlay() {
  const router = useRouter()
  const opacity = useSharedValue(1)
  /** Position of the tutor. 0: as in a conversation. 1: as on the home. */
  const homeProgress = useSharedValue(0)

  async function runHandoff() {
    const handoff = useOnboardingHomeHandoffStore.getState()
    const { mode, cancelPose, credential, beginBuilding, requestFinish, reset } = handoff
    if (!mode || mode === 'returning-user-signout') return
    const isOver = trackHandoff()

    const { setTransitioning } = useBrimoCoreStore.getState()
    // The tutor on the home starts in the shape of four pills. The overlay's tutor takes the same shape, so that both
    // match while the overlay fades out.
    if (mode !== 'returning-user-signin') setTransitioning(true)

    if (mode === 'new-language' || mode === 'new-language-cancel') {
      await wait(COVER_MS)
      useNewLanguageOnboardingStore.getState().close()
    } else {
      openHome()
    }
    await wait(NAVIGATION_MS)
    await waitForNextFrame()
    await waitForHome()
    if (isOver()) return

    if (cancelPose === 'body') {
      // Otherwise two tutors would be visible when the overlay disappears.
      await moveTutorToHome()
    } else {
      if (mode === 'new-language-cancel') await wait(CANCEL_PAUSE_MS)
      await fadeOut()
    }
    setTransitioning(false)
    if (isOver()) return
    opacity.set(0)

    if (mode === 'signup') {
      beginBuilding()
      if (await signUpWithGoogle(credential)) await waitForHomePlan()
      else if (!isOver()) reset() // shows the preview of the plan again
    } else if (mode === 'new-language') {
      beginBuilding()
      await addLanguage(isOver)
    }
    if (isOver()) return
    requestFinish()
    clearOnboardingSelections()
  }

  function openHome() {
    // Remove the onboarding from the history. Otherwise the browser's Back button would open it, and it would lead
    // to the home again.
    if (router.canDismiss()) router.dismissAll()
    // `replace` would mount a second home if there is already one behind this screen.
    router.dismissTo('/new/home')
  }

  const moveTutorToHome = () =>
    new Promise<void>((resolve) => {
      homeProgress.set(withSpring(1, BRIMO_HAND_OVER_SPRING, () => scheduleOnRN(resolve)))
    })

  async function fadeOut() {
    opacity.set(withTiming(0, { duration: FADE_MS }))
    await wait(FADE_MS)
  }

  const phase = useOnboardingHomeHandoffStore((store) => store.phase)
  // The home may be ready before the code of this overlay has loaded.
  const isUnderWay = phase === 'teleported' || phase === 'home-staged'
  const isDrawn = isUnderWay || phase === 'prewarm'
  useEffect(() => {
    if (!isDrawn) return
    opacity.set(1) // an earlier handoff has left 0
    homeProgress.set(0)
  }, [isDrawn, opacity, homeProgress])

  const startHandoff = useEffectEvent(() => void runHandoff())
  useEffect(() => {
    if (isUnderWay) startHandoff()
  }, [isUnderWay])

  return { opacity, homeProgress }
}

function waitForHome() {
  const isStaged = () => useOnboardingHomeHandoffStore.getState().phase !== 'teleported'
  return waitUntilFound(isStaged, useOnboardingHomeHandoffStore.subscribe, HOME_STAGED_WAIT_MS)
}
