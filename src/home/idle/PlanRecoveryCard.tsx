/*
 * Tells the learner why there is no plan and offers one button to get one. The variant selects the
 * button's label and its action: a retry through the plan store, or the onboarding. Neither action
 * reports back to the card, which changes when its parent passes another variant or stops
 * rendering it.
 */
import { StyleSheet, useWindowDimensions } from 'react-native'
import Animated from 'react-native-reanimated'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { captureError } from '@/core/report'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { getUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { Button } from '@/design/press/Button'
import { spacing } from '@/design/tokens'
import { useNewLanguageOnboardingStore } from '@/handoff/useNewLanguageOnboardingStore'
import { analytics } from '@/platform/services/analytics'
import { requireVoiceSupport } from '@/platform/sound/voiceSupport'
import { getRecoveryTitle, type PlanRecoveryVariant } from '../getPlanDisplay'
import { TitleBlock, textChangeAnimation } from './TitleBlock'

/**
 * Can refer to the two functions before their declarations, because function declarations are
 * hoisted.
 */
const VARIANTS = {
  failed: { button: 'error.plan.failed.retry', recover: retryPlan },
  empty: { button: 'common.start', recover: startPlan },
} as const

/** Replaces the objective's card if there is no plan. */
export function PlanRecoveryCard({ variant }: { variant: PlanRecoveryVariant }) {
  const { t } = useLocalization()
  const { width } = useWindowDimensions()
  const { button, recover } = VARIANTS[variant]
  // Selects the finished text key, not the whole state, so that other changes in the store don't
  // render the card again. For `failed`, the key also depends on whether the store has a
  // `retryAction`.
  const title = usePlanStore((state) => getRecoveryTitle(variant, state))
  return (
    <Animated.View key={variant} {...textChangeAnimation} style={[styles.card, { width }]}>
      <TitleBlock meta={t('new.home.plan.meta')} title={t(title)} />
      <Button
        onPress={() => {
          analytics.capture('plan_recovery_started', { variant })
          recover()
        }}
      >
        {t(button)}
      </Button>
    </Animated.View>
  )
}

/**
 * Nothing awaits the press, so a rejected retry has to be caught here, or it would be an unhandled
 * rejection.
 */
function retryPlan() {
  usePlanStore
    .getState()
    .retry()
    .catch((error) => captureError('[PlanRecoveryCard] retry failed', error))
}

/** Starts the onboarding for the active language, which ends with a new plan. */
function startPlan() {
  // Comes first, so that without voice support neither the selected language nor the onboarding
  // changes.
  if (!requireVoiceSupport()) return
  const active = getUserActiveLanguage()
  // Selects the language before the onboarding opens. Without an active language, the selection
  // stays as it is and the onboarding opens anyway.
  if (active) useUserOnboardingData.getState().setSelectedLanguage(active.language)
  useNewLanguageOnboardingStore.getState().open()
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: spacing[32] },
})
