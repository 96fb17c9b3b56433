import { useRouter } from 'expo-router'
import { type ComponentRef, type RefObject, useRef, useState } from 'react'
import type { View } from 'react-native'
import { forgetSignUp } from '@/core/account/unfinishedSignUp'
import { clearOnboardingSelections } from '@/core/account/useUserOnboardingData'
import { useLocalization } from '@/core/texts/useLocalization'
import { POP_FADE_MS } from '@/design/motion/usePopIn'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { showAlert } from '@/platform/dialogs/alert'
import { fadeOutScreen } from '@/platform/screens/fadeOutScreen'
import type { BrimoConversationHandle } from '@/stage/conversation/BrimoConversation'
import { showIdlePose, useBrimoCoreStore } from '@/voice/tutor/useBrimoCoreStore'
import { isPermissionPhase, type OnboardingFlowPhase, type OnboardingFlowVariant } from './flowPhases'

/** Time for the character to fold into the shape of the pills. */
const CHARACTER_FOLD_MS = 150

type Options = {
  phase: OnboardingFlowPhase
  variant: OnboardingFlowVariant
  screen: RefObject<ComponentRef<typeof View> | null>
  conversationRef: RefObject<BrimoConversationHandle | null>
  runAfterExit: (exitMs: number, action: () => void) => void
}

/** Lets the learner cancel the onboarding. They return to the intro or, if they were adding a language, to the home. */
export function useCancelOnboarding({ phase, variant, screen, conversationRef, runAfterExit }: Options) {
  const router = useRouter()
  const { t } = useLocalization()
  const [isCancelled, setCancelled] = useState(false)
  const hasLeft = useRef(false)

  /** Starts the animated change to the home. The tutor begins in its current position and shape. */
  function returnHome() {
    setCancelled(true)
    // Read the current state here: it can change while the learner is asked whether to leave.
    const cancelPose = conversationRef.current?.isMorphedToHeader() ? 'header' : 'body'
    const isCharacter = useBrimoCoreStore.getState().listening
    const cancelLayer = isCharacter ? 'core' : 'pills'
    // The character in the handoff overlay starts in the shape of four pills, so give this one the same shape.
    if (isCharacter) {
      showIdlePose()
      useBrimoCoreStore.getState().setTransitioning(true)
    }
    const { prewarm, prepare } = useOnboardingHomeHandoffStore.getState()
    prewarm(cancelPose, cancelLayer)
    const exitMs = isCharacter ? CHARACTER_FOLD_MS : POP_FADE_MS
    runAfterExit(exitMs, () => prepare({ mode: 'new-language-cancel', cancelPose, cancelLayer }))
  }

  /** Only the first call has an effect: the talk can fail while the learner is asked whether to leave it. */
  function leave() {
    if (hasLeft.current) return
    hasLeft.current = true
    if (variant === 'new_language') return returnHome()
    clearOnboardingSelections()
    void forgetSignUp()
    showIdlePose() // the screen below shows the same character
    fadeOutScreen(screen)
    if (router.canGoBack()) router.back()
    else router.replace('/new/onboarding/intro')
  }

  /** After the permission questions, the learner must confirm, because their answers would be lost. */
  function confirmLeave() {
    if (isPermissionPhase(phase)) return leave()
    showAlert(t('new.onboarding.conversation.leave.title'), t('new.onboarding.conversation.leave.message'), [
      { text: t('new.onboarding.conversation.leave.stay'), style: 'cancel' },
      { text: t('new.onboarding.conversation.leave.confirm'), style: 'destructive', onPress: leave },
    ])
  }

  return { isCancelled, leave, confirmLeave }
}
