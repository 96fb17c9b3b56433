import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { cancelAnimation, FadeIn, FadeOut, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { triggerHaptic, triggerHapticNotification } from '@/platform/haptics'
import { classicColors } from '../controls/colors'
import { LoadingBullet } from './LoadingBullet'
import { finishRamp, PLAN_LOADING_MILESTONES, PLAN_LOADING_STEPS, statusOfLine } from './milestones'
import { PlanLoadingProgressBar } from './PlanLoadingProgressBar'
import { PlanLoadingScreen } from './PlanLoadingScreen'

/** Step while only the last line is not done. That line is done as soon as the plan is ready. */
const LAST_STEP = PLAN_LOADING_STEPS.length - 1
const ALL_DONE = PLAN_LOADING_STEPS.length

type PlanLoadingModalProps = {
  /** Shows the modal without a fade. Used after a retry, when the modal replaces the error screen. */
  skipEntering: boolean
  onAnimationFinish: () => void
}

/** Shows an estimated progress. It stops at 95% until the plan is ready. */
export function PlanLoadingModal({ skipEntering, onAnimationFinish }: PlanLoadingModalProps) {
  const { t } = useLocalization()
  const { progress, step, isFinished } = usePlanProgress()
  const color = isFinished ? classicColors.green : classicColors.primary
  return (
    <PlanLoadingScreen
      entering={skipEntering ? undefined : FadeIn}
      exiting={FadeOut}
      ring={<PlanLoadingProgressBar progress={progress} color={color} onAnimationFinish={onAnimationFinish} />}
      title={t('onboarding.loading.creating')}
    >
      <View style={styles.lines}>
        {PLAN_LOADING_STEPS.map((line, index) => (
          <LoadingBullet key={line} color={color} status={statusOfLine(index, step)} message={t(line)} />
        ))}
      </View>
    </PlanLoadingScreen>
  )
}

function usePlanProgress() {
  const isLoading = usePlanStore(({ loading }) => loading)
  const progress = useSharedValue(0)
  const [step, setStep] = useState(0)
  const [isFinished, setIsFinished] = useState(false)

  useEffect(() => {
    function finish() {
      // If the plan arrives early, the lines keep the status that they have reached.
      setStep((current) => (current === LAST_STEP ? ALL_DONE : current))
      setIsFinished(true)
      triggerHapticNotification('success')
    }
    function finishMilestone(index: number) {
      const { step: nextStep } = PLAN_LOADING_MILESTONES[index]!
      if (nextStep) {
        setStep(nextStep)
        triggerHaptic('medium')
      }
      if (index + 1 < PLAN_LOADING_MILESTONES.length) startMilestone(index + 1)
    }
    function startMilestone(index: number) {
      const { to, duration, easing } = PLAN_LOADING_MILESTONES[index]!
      progress.set(
        withTiming(to, { duration, easing }, (finished) => {
          if (finished) scheduleOnRN(finishMilestone, index)
        }),
      )
    }
    if (isLoading) startMilestone(0)
    else {
      progress.set(
        withTiming(100, finishRamp(progress.get()), (finished) => {
          if (finished) scheduleOnRN(finish)
        }),
      )
    }
    return () => cancelAnimation(progress)
  }, [isLoading, progress])

  return { progress, step, isFinished }
}

const styles = StyleSheet.create({ lines: { gap: 16, alignSelf: 'stretch' } })
