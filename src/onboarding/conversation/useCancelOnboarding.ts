import { useRouter } from 'expo-router'
import { type ComponentRef, type RefObject, useRef, useState } from 'react'
import type { View } from 'react-native'
import { clearOnboardingSelections } from '@/core/account/useUserOnboardingData'
import { useLocalization } from '@/core/texts/useLocalization'
import { useLatestRef } from '@/design/useLatestRef'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { showAlert } from '@/platform/alert'
import { fadeOutScreen } from '@/platform/fadeOutScreen'
import type { BrimoConversationHandle } from '@/stage/conversation/BrimoConversation'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import { showIdlePose, useBrimoCoreStore } from '@/voice/useBrimoCoreStore'
import { isPermissionPhase, isPhaseFrom, type OnboardingFlowPhase, type OnboardingFlowVariant } from './flowPhases'
import { handOver } from './handOver'

type Options = {
  phase: OnboardingFlowPhase
  variant: OnboardingFlowVariant
  screen: RefObject<ComponentRef<typeof View> | null>
  stage: RefObject<BrimoConversationHandle | null>
  runAfterExit: (exitMs: number, action: () => void) => void
}

/** Lets the learner cancel the onboarding. They return to the intro or, if they were adding a language, to the home. */
export function useCancelOnboarding({ phase, variant, screen, stage, runAfterExit }: Options) {
  const router = useRouter()
  const { t } = useLocalization()
  const { conv } = useConversationContext()
  const [isCancelled, setCancelled] = useState(false)
  const hasLeft = useRef(false)
  const closeQuestion = useRef(() => {})

  /** Starts the animated change to the home. The tutor begins in its current position and shape. */
  function cancelLanguage() {
    setCancelled(true)
    const isTutorInHeader = isPhaseFrom(phase, 'recap-morph') || stage.current?.isMorphedToHeader()
    const cancelPose = isTutorInHeader ? 'header' : 'body'
    const cancelLayer = conv.isListening ? 'core' : 'pills'
    // The character in the handoff overlay starts in the shape of four pills, so give this one the same shape.
    if (cancelLayer === 'core') {
      showIdlePose()
      useBrimoCoreStore.getState().setTransitioning(true)
    }
    useOnboardingHomeHandoffStore.getState().prewarm(cancelPose, cancelLayer)
    runAfterExit(cancelLayer === 'core' ? 150 : 240, () =>
      handOver({ mode: 'new-language-cancel', cancelPose, cancelLayer }),
    )
  }

  /** Only the first call has an effect: the talk can fail while the learner is asked whether to leave it. */
  function leave() {
    if (hasLeft.current) return
    hasLeft.current = true
    closeQuestion.current()
    if (variant === 'new_language') return cancelLanguage()
    void clearOnboardingSelections()
    showIdlePose() // the screen below shows the same character
    fadeOutScreen(screen)
    if (router.canGoBack()) router.back()
    else router.replace('/new/onboarding/intro')
  }

  // A ref, because the onboarding can reach its next phase while the alert is open.
  const latestLeave = useLatestRef(leave)

  /** After the permission questions, the learner must confirm, because their answers would be lost. */
  function confirmLeave() {
    if (isPermissionPhase(phase)) return leave()
    closeQuestion.current = showAlert(
      t('new.onboarding.conversation.leave.title'),
      t('new.onboarding.conversation.leave.message'),
      [
        { text: t('new.onboarding.conversation.leave.stay'), style: 'cancel' },
        {
          text: t('new.onboarding.conversation.leave.confirm'),
          style: 'destructive',
          onPress: () => latestLeave.current(),
        },
      ],
    )
  }

  return { isCancelled, leave, confirmLeave }
}
