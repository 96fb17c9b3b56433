/*
 * Leads the learner through the permission questions, the talk with the tutor, the recap, the plan
 * preview and, if needed, the account step. `useOnboardingFlow` holds the phase, and nearly
 * everything on the screen is derived from it during render. One `BrimoConversation` stays mounted
 * throughout, so the tutor can change its pose and move between phases, while the plan and the
 * account step are added beside it. The flow ends by calling `prepare` on the handoff store, with
 * a credential if the account step was used.
 */
import { type ComponentRef, useRef } from 'react'
import { StyleSheet, type View } from 'react-native'
import Animated from 'react-native-reanimated'
import { prewarmFirstPlan } from '@/core/account/firstPlan'
import { hasReminders } from '@/core/account/notificationPermission'
import type { GoogleCredential } from '@/core/account/signInWithGoogle'
import { storeSignUp } from '@/core/account/unfinishedSignUp'
import { hasGoogleSession } from '@/core/account/useAuth'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { useToastStore } from '@/core/stores/useToastStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { POP_FADE_MS } from '@/design/motion/usePopIn'
import type { BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { colors } from '@/design/tokens'
import { useOnboardingHomeHandoffStore } from '@/handoff/useOnboardingHomeHandoffStore'
import { StatusBar } from '@/platform/screens/StatusBar'
import { useBackButton } from '@/platform/screens/useBackButton'
import { BrimoConversation, type BrimoConversationHandle } from '@/stage/conversation/BrimoConversation'
import { useConversationContext } from '@/stage/conversation/useConversationContext'
import { BRIMO_DEFAULT_PILL_HEIGHTS, BRIMO_PILL_SETTLE_MS, CORE_MATCH_PILL_HEIGHTS } from '@/stage/tutor/pillConstants'
import { ACCOUNT_FADE_MS, AccountStep } from './AccountStep'
import {
  hasReached,
  isPermissionPhase,
  type OnboardingFlowPhase,
  type OnboardingFlowVariant,
  TUTOR_POSES,
} from './flowPhases'
import { OnboardingHelpSheet } from './OnboardingHelpSheet'
import { PermissionCenter } from './PermissionCenter'
import { PlanPreview } from './PlanPreview'
import { useCancelOnboarding } from './useCancelOnboarding'
import { useFlowFooter } from './useFlowFooter'
import { RECAP_PREP_MS, useOnboardingFlow } from './useOnboardingFlow'
import { type OnboardingOutcome, useOnboardingTalk } from './useOnboardingTalk'
import { useStepReports } from './useStepReports'
import { useStoreReview } from './useStoreReview'

/**
 * Shared by the fade of a permission question, the wait before the next phase and the entrance of
 * the tutor's body. The wait must not be shorter than the fade, or the question would vanish
 * before it is transparent.
 */
const PERMISSION_FADE_MS = 260
const COLOR_CHANGE = { transitionProperty: 'backgroundColor', transitionDuration: 280 } as const
const RECAP_TIMING = { firstDelayMs: 400, holdMs: 1400, fadeMs: 280 }

type Props = {
  initialPhase: OnboardingFlowPhase
  variant?: OnboardingFlowVariant
}

/**
 * The onboarding from the first permission to the account: the learner tells the tutor about their goals, then sees a
 * preview of their plan.
 */
export function OnboardingConversationFlow({ initialPhase, variant = 'new_onboarding' }: Props) {
  const { t } = useLocalization()
  const { conv } = useConversationContext()
  const prepare = useOnboardingHomeHandoffStore((store) => store.prepare)
  const reset = useOnboardingHomeHandoffStore((store) => store.reset)
  const isNewLearner = variant === 'new_onboarding'
  /** Returns false for a learner who has signed in before the talk, but has no account yet. */
  const needsAccountStep = () => isNewLearner && !hasGoogleSession()

  const { phase, isFadingOut, runAfterExit, goTo, beginRecap, advance } = useOnboardingFlow(initialPhase, variant)
  const screen = useRef<ComponentRef<typeof View>>(null)
  const conversationRef = useRef<BrimoConversationHandle>(null)
  const helpSheet = useRef<BottomSheetHandle>(null)
  const { isCancelled, leave, confirmLeave } = useCancelOnboarding({
    phase,
    variant,
    screen,
    conversationRef,
    runAfterExit,
  })
  const reportStep = useStepReports(phase, variant)
  const storeReview = useStoreReview(variant)

  // Without an applied result the flow still goes on to the recap. The report then carries
  // whatever the result holds, or null, and the stored goal and level stay as they were.
  function finishTalk({ applied, reason, result }: OnboardingOutcome) {
    if (isCancelled) return
    reportStep('conversation', 'conversation_extraction_complete', {
      applied,
      reason,
      goal: result?.goal ?? null,
      level: result?.level ?? null,
    })
    if (applied && result) {
      useUserOnboardingData.setState({
        voiceOnboardingResult: result,
        selectedGoal: result.goal,
        selectedLevel: result.level,
      })
      // Comes after `setState`, so the result is already in the store when the sign-up is
      // recorded. It isn't awaited, so the recap starts without delay.
      if (isNewLearner) void storeSignUp({ isRequested: false })
    }
    beginRecap()
  }
  // The talk runs only in the "conversation" phase. The returned stage goes to the help sheet,
  // which gets "done" instead once the recap has begun.
  const stage = useOnboardingTalk({
    variant,
    active: phase === 'conversation',
    onStage: (name) => reportStep('conversation', `conversation_${name}`),
    onDone: finishTalk,
    onFailure() {
      useToastStore.getState().showError('error.conversation.init.message')
      leave()
    },
  })

  // Ignores a second tap while the plan fades out. New learners then take one of two ways: without
  // a Google session they go to the account step, and with one they go straight to the handoff. A
  // learner who adds a language always takes the handoff, with the mode "new-language".
  function startLearning() {
    if (isFadingOut) return
    storeReview.cancel()
    // Stands before the branch, so the plan is prewarmed on both ways of a new learner, even
    // before there is an account.
    if (isNewLearner) prewarmFirstPlan()
    if (needsAccountStep()) return goTo('account', POP_FADE_MS)
    if (isNewLearner) {
      // The learner has already signed in, and skips these steps.
      reportStep('account')
      reportStep('account-handoff')
    }
    // The handoff is prepared only after the exit, so the preview has `POP_FADE_MS` to disappear.
    runAfterExit(POP_FADE_MS, () => prepare({ mode: isNewLearner ? 'signup' : 'new-language' }))
  }

  // The account step can still be touched while it fades out, so a credential can arrive after
  // Back. Without this check it would start a handoff although the learner is returning to the
  // plan.
  function signUp(credential: GoogleCredential) {
    if (isFadingOut) return // the learner has just pressed Back
    advance('account', 'account-handoff')
    prepare({ mode: 'signup', credential })
  }

  const hasBackButton = isNewLearner && (phase === 'plan' || phase === 'account')
  /** The buttons stay visible when a permission question is replaced by the next phase. */
  const areButtonsHidden = isFadingOut && !isPermissionPhase(phase)

  // Serves the system's back button, the Close button and the header's back arrow. From "account"
  // it returns to the plan, and from other phases it asks before leaving. During "account-handoff"
  // it does nothing, because the sign-up is under way.
  function goBack() {
    if (areButtonsHidden || phase === 'account-handoff') return
    if (phase !== 'account') return confirmLeave()
    // Clears the handoff before the plan returns, so that nothing from an earlier sign-up attempt
    // is left in the store.
    reset()
    goTo('plan', ACCOUNT_FADE_MS)
  }
  useBackButton(true, goBack)

  // The microphone question leads to the notifications if there are reminders, otherwise to the
  // talk. From "notifications" the result is always "conversation". A question that was never
  // shown has nothing to fade, so its successor comes after 0 ms.
  const phaseAfterPermission = phase === 'microphone' && hasReminders ? 'notifications' : 'conversation'
  const isBeforeRecap = !hasReached(phase, 'recap-prep')
  // True from "recap-prep" until "plan" is reached. Close is hidden during this time, and in the
  // plan a new learner gets the back arrow instead.
  const isInRecap = !isBeforeRecap && !hasReached(phase, 'plan')
  const isTutorInHeader = hasReached(phase, 'recap-morph')
  const footer = useFlowFooter(phase, !isBeforeRecap || isCancelled)
  // A cancelled flow takes the same subtle background as the plan. The header's buttons change
  // with it, because in their usual colour, also subtle, they would not stand out.
  const isBackgroundSubtle = isTutorInHeader || isCancelled
  const backgroundColor = isBackgroundSubtle ? colors.background.subtle : colors.background.default
  const buttonColor = isBackgroundSubtle ? colors.surfaces.overlay : colors.surfaces.subtle

  return (
    <Animated.View ref={screen} style={[styles.screen, COLOR_CHANGE, { backgroundColor }]}>
      {isNewLearner && <StatusBar style="dark" />}
      <BrimoConversation
        ref={conversationRef}
        api={conv}
        active
        interactive
        center={
          isPermissionPhase(phase) && (
            <PermissionCenter
              key={phase}
              permission={phase}
              onDone={({ wasShown }) => goTo(phaseAfterPermission, wasShown ? PERMISSION_FADE_MS : 0)}
            />
          )
        }
        centerStyle={{ ...PERMISSION_FADE, opacity: isFadingOut ? 0 : 1 }}
        brimoBodyStyle={isPermissionPhase(initialPhase) && BODY_ENTRANCE}
        turnHandoffEnabled={isBeforeRecap}
        enableTranscript={phase === 'conversation'}
        isInNativeLanguage
        wordsHidden={isCancelled}
        pose={TUTOR_POSES[phase]}
        {...(phase === 'recap-prep' && {
          pillMorphToOverride: CORE_MATCH_PILL_HEIGHTS,
          pillMorphDurationOverride: RECAP_PREP_MS,
        })}
        {...(isCancelled && {
          pillMorphToOverride: BRIMO_DEFAULT_PILL_HEIGHTS,
          pillMorphDurationOverride: BRIMO_PILL_SETTLE_MS,
        })}
        recapSequence={
          // In "recap-morph", the last line fades out while the tutor moves into the header.
          phase === 'recap' || phase === 'recap-morph'
            ? {
                ...RECAP_TIMING,
                lines: [
                  t('new.onboarding.recap.done'),
                  t('new.onboarding.recap.heard'),
                  t('new.onboarding.recap.look'),
                ],
                // The two callbacks move the flow on: the first to "recap-morph", the second to
                // "plan". The sequence has to stay defined in both phases, or the second callback
                // would be lost and the plan would not appear.
                onFinish: () => advance('recap', 'recap-morph'),
                onComplete: () => advance('recap-morph', 'plan'),
              }
            : undefined
        }
        header={{ buttonStyle: { ...COLOR_CHANGE, backgroundColor: buttonColor } }}
        closeHidden={areButtonsHidden || hasBackButton || isInRecap}
        onClose={goBack}
        onBackPress={hasBackButton ? goBack : undefined}
        helpHidden={areButtonsHidden || !isBeforeRecap}
        onHelp={() => helpSheet.current?.present()}
        footer={phase === 'account-handoff' ? undefined : footer}
      />
      {phase === 'plan' && (
        <PlanPreview isFadingOut={isFadingOut} onStart={startLearning} onSettled={storeReview.schedule} />
      )}
      {hasReached(phase, 'account') && (
        <AccountStep
          isShown={phase === 'account' && !isFadingOut}
          isTouchable={phase === 'account'}
          onChosen={signUp}
        />
      )}
      <OnboardingHelpSheet ref={helpSheet} variant={variant} stage={isBeforeRecap ? stage : 'done'} />
    </Animated.View>
  )
}

/**
 * These constants can stand below the component because they are read only when it renders, after
 * the module has loaded.
 */
const PERMISSION_FADE = { transitionProperty: 'opacity', transitionDuration: PERMISSION_FADE_MS } as const
/**
 * Gives only the start of the animation, so the body fades from 0 to its own opacity. It is used
 * when the flow opens with a permission question, not when it opens at a later phase.
 */
const BODY_ENTRANCE = { animationName: { from: { opacity: 0 } }, animationDuration: PERMISSION_FADE_MS }

const styles = StyleSheet.create({ screen: { flex: 1 } })
