/*
 * Runs the estimated progress and shows it as a ring with a list of lines. While the store is
 * loading, `usePlanProgress` plays the milestones one after another, each started by the end of
 * the one before. When loading ends, a last ramp takes the ring to 100 from wherever it is. The
 * ring then draws the plan's icon and calls `onAnimationFinish`, with which the parent removes the
 * modal.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { cancelAnimation, FadeIn, FadeOut, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { triggerHaptic, triggerHapticNotification } from '@/platform/touch/haptics'
import { classicColors } from '../controls/colors'
import { LoadingBullet } from './LoadingBullet'
import { finishRamp, PLAN_LOADING_MILESTONES, PLAN_LOADING_STEPS, statusOfLine } from './milestones'
import { PlanLoadingProgressBar } from './PlanLoadingProgressBar'
import { PlanLoadingScreen } from './PlanLoadingScreen'

const LINE_COUNT = PLAN_LOADING_STEPS.length

type PlanLoadingModalProps = {
  /** Shows the modal without a fade. Used after a retry, when the modal replaces the error screen. */
  skipEntering: boolean
  /**
   * Passed on to the ring, which calls it after the icon is drawn, so later than `finish` is
   * scheduled.
   */
  onAnimationFinish: () => void
}

/** Shows an estimated progress. It stops at 95% until the plan is ready. */
export function PlanLoadingModal({ skipEntering, onAnimationFinish }: PlanLoadingModalProps) {
  const { t } = useLocalization()
  const { progress, doneCount, isFinished } = usePlanProgress()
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
          <LoadingBullet key={line} color={color} status={statusOfLine(index, doneCount)} message={t(line)} />
        ))}
      </View>
    </PlanLoadingScreen>
  )
}

/**
 * The shared value drives the ring on the UI thread, while the React state changes only when a
 * line or the whole progress is done.
 */
function usePlanProgress() {
  const isLoading = usePlanStore(({ loading }) => loading)
  const progress = useSharedValue(0)
  /** Number of lines that are done. */
  const [doneCount, setDoneCount] = useState(0)
  const [isFinished, setIsFinished] = useState(false)

  useEffect(() => {
    function finish() {
      // The last line waits for the plan. If the plan arrives early, the lines keep the status that they have reached.
      setDoneCount((current) => (current === LINE_COUNT - 1 ? LINE_COUNT : current))
      setIsFinished(true)
      triggerHapticNotification('success')
    }
    function finishMilestone(index: number) {
      const { doneLines } = PLAN_LOADING_MILESTONES[index]!
      // Milestones without `doneLines` only move the ring, so no line changes and no haptic is
      // triggered.
      if (doneLines) {
        setDoneCount(doneLines)
        triggerHaptic('medium')
      }
      // After the last milestone nothing is started, and the ring rests until `isLoading` changes.
      if (index + 1 < PLAN_LOADING_MILESTONES.length) startMilestone(index + 1)
    }
    function startMilestone(index: number) {
      const { to, duration, easing } = PLAN_LOADING_MILESTONES[index]!
      progress.set(
        withTiming(to, { duration, easing }, (finished) => {
          // The callback runs on the UI thread, but `finishMilestone` sets React state. A
          // cancelled animation reports false, which ends the chain.
          if (finished) scheduleOnRN(finishMilestone, index)
        }),
      )
    }
    if (isLoading) startMilestone(0)
    else {
      // The ramp's length depends on the distance left: from 10 it takes 90 * 12 = 1080 ms, and
      // from 95 the minimum of 500 ms.
      progress.set(
        withTiming(100, finishRamp(progress.get()), (finished) => {
          if (finished) scheduleOnRN(finish)
        }),
      )
    }
    // Stops the running milestone when `isLoading` changes or the modal is unmounted, so that it
    // cannot start the next one.
    return () => cancelAnimation(progress)
  }, [isLoading, progress])

  return { progress, doneCount, isFinished }
}

const styles = StyleSheet.create({ lines: { gap: 16, alignSelf: 'stretch' } })
