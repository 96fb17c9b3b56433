import { useEffect, useRef, useState } from 'react'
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

type PlanLoadingModalProps = {
  /** Shows the modal without a fade. Used after a retry, when the modal replaces the error screen. */
  skipEntering: boolean
  onAnimationFinish: () => void
}

/** Shows an estimated progress. It runs to 100% as soon as the plan is ready. */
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
  const progress = useSharedValue(0)
  const [step, setStep] = useState(0)
  const [isFinished, setIsFinished] = useState(false)
  const hasFinished = useRef(false)

  useEffect(() => {
    function finish() {
      if (hasFinished.current) return
      hasFinished.current = true
      setIsFinished(true)
      triggerHapticNotification('success')
    }
    function finishMilestone(index: number) {
      const { step } = PLAN_LOADING_MILESTONES[index]!
      if (step) {
        setStep(step)
        triggerHaptic('medium')
      }
      if (index + 1 < PLAN_LOADING_MILESTONES.length) startMilestone(index + 1)
      else finish()
    }
    function startMilestone(index: number) {
      const { to, duration, easing } = PLAN_LOADING_MILESTONES[index]!
      progress.set(
        withTiming(to, { duration, easing }, (finished) => {
          if (finished) scheduleOnRN(finishMilestone, index)
        }),
      )
    }
    startMilestone(0)
    const unsubscribe = usePlanStore.getState().subscribe((event) => {
      if (event !== 'done' || hasFinished.current) return
      progress.set(
        withTiming(100, finishRamp(progress.get()), (finished) => {
          if (finished) scheduleOnRN(finish)
        }),
      )
    })
    return () => {
      unsubscribe()
      cancelAnimation(progress)
    }
  }, [progress])

  return { progress, step, isFinished }
}

const styles = StyleSheet.create({ lines: { gap: 16, alignSelf: 'stretch' } })
