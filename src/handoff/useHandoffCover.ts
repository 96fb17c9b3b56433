import { useRouter } from 'expo-router'
import { useEffect, useEffectEvent, useRef } from 'react'
import { useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { clearOnboardingSelections, useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { firstFound, frame, wait } from '@/core/waiting'
import { BRIMO_HAND_OVER_SPRING } from '@/stage/tutor/pillConstants'
import { useBrimoCoreStore } from '@/voice/useBrimoCoreStore'
import { addLanguage } from './addLanguage'
import { signUp } from './signUp'
import { useNewLanguageOnboardingStore } from './useNewLanguageOnboardingStore'
import { isHandoffActivePhase, useOnboardingHomeHandoffStore } from './useOnboardingHomeHandoffStore'

const FADE_MS = 220
/** The home may be slow to settle, but not keep the learner from it. */
const HOME_STAGED_WAIT_MS = 4000

/** Plays the cover's part in each hand-over, and has its work done. */
export function useHandoffCover() {
  const router = useRouter()
  const opacity = useSharedValue(1)
  /** Place of the tutor: 0 that of a conversation, 1 that of the home. */
  const atHome = useSharedValue(0)

  async function carryOver() {
    const handoff = useOnboardingHomeHandoffStore.getState()
    const { mode, cancelPose, snapshot, authPayload, transitionId, beginBuilding, requestFinish } = handoff
    if (!mode || mode === 'returning-user-signout' || (!snapshot && mode !== 'returning-user-signin')) return
    /** Given up meanwhile, or replaced by another. */
    const isOver = () => {
      const now = useOnboardingHomeHandoffStore.getState()
      return now.transitionId !== transitionId || !isHandoffActivePhase(now.phase)
    }

    const { setTransitioning } = useBrimoCoreStore.getState()
    // The home's character begins as the four pills: this one takes their shape, so that no two faces mix.
    if (mode !== 'returning-user-signin') setTransitioning(true)

    if (mode === 'new-language' || mode === 'new-language-cancel') {
      await wait(150)
      useNewLanguageOnboardingStore.getState().close()
    } else {
      // Else the browser's Back would lead to the first steps of the onboarding, and they home again.
      if (router.canDismiss()) router.dismissAll()
      // Not `replace`: a home that lies beneath would be mounted a second time.
      router.dismissTo('/new/home')
    }
    await wait(120)
    await frame()
    await homeStaged()
    if (isOver()) return

    if (mode === 'returning-user-signin' || cancelPose === 'body') {
      // The tutor goes to its place on the home: nobody sees two when the home shows through.
      await new Promise<void>((arrive) => {
        atHome.set(withSpring(1, BRIMO_HAND_OVER_SPRING, () => scheduleOnRN(arrive)))
      })
    } else {
      if (mode === 'new-language-cancel') await wait(250)
      opacity.set(withTiming(0, { duration: FADE_MS }))
      await wait(FADE_MS)
    }
    setTransitioning(false)
    if (isOver()) return
    opacity.set(0)
    if (mode === 'returning-user-signin') return requestFinish()
    if (mode === 'new-language-cancel') {
      requestFinish()
      return clearOnboardingSelections()
    }

    beginBuilding()
    // Kept now: the creation of the account clears them.
    const insights = useUserOnboardingData.getState().voiceOnboardingResult?.insights ?? []
    const { generatedPlan, ...answers } = snapshot!
    if (mode === 'new-language') await addLanguage({ answers, insights, isOver })
    else await signUp({ answers, insights, isOver, generatedPlan, credential: authPayload })
  }

  const carried = useRef(0)
  const onPhase = useEffectEvent(() => {
    const { phase, transitionId } = useOnboardingHomeHandoffStore.getState()
    // The home may stand ready before this cover has been loaded.
    const isUnderWay = phase === 'teleported' || phase === 'home-staged'
    if (!isUnderWay || transitionId === carried.current) return
    carried.current = transitionId
    opacity.set(1)
    atHome.set(0)
    void carryOver()
  })
  useEffect(() => {
    onPhase()
    return useOnboardingHomeHandoffStore.subscribe((now, before) => {
      if (now.phase !== before.phase) onPhase()
    })
  }, [])

  return { opacity, atHome }
}

function homeStaged() {
  const isStaged = () => useOnboardingHomeHandoffStore.getState().phase !== 'teleported'
  return firstFound(isStaged, useOnboardingHomeHandoffStore.subscribe, HOME_STAGED_WAIT_MS)
}
