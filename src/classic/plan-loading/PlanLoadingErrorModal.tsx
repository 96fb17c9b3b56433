/*
 * Fills `PlanLoadingScreen` with a red ring, an error text and a retry button. Whether the store
 * holds a plan decides if the learner can leave: only then do the Back button and the link below
 * the retry button call `onClose`. A retry goes to the plan store, and the modal does not close
 * itself afterwards, because `PlanLoadingPortal` chooses what covers the screen.
 */
import { StyleSheet } from 'react-native'
import { useSharedValue } from 'react-native-reanimated'
import { captureError } from '@/core/report'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { useOneAtATime } from '@/design/press/useOneAtATime'
import { classicColors } from '../controls/colors'
import { Ionicons } from '../controls/icons/Ionicons'
import { RoundActionButton } from '../controls/RoundActionButton'
import { StyledText } from '../controls/StyledText'
import { PlanLoadingProgressBar } from './PlanLoadingProgressBar'
import { PlanLoadingScreen } from './PlanLoadingScreen'

/** `onClose` is called if the learner already has a plan and continues with it. */
export function PlanLoadingErrorModal({ onClose }: { onClose: () => void }) {
  const { t } = useLocalization()
  // Without a plan, `onBack` stays undefined and `PlanLoadingScreen` falls back to a handler that
  // does nothing.
  const hasPlan = usePlanStore(({ plan }) => !!plan)
  const isUnread = usePlanStore(({ retryAction }) => !retryAction)
  // A constant 100 makes the ring full, so it shows the plan's icon instead of a percentage.
  const full = useSharedValue(100)
  // Rejections are caught here because `onPress` discards the promise. It is still returned, so
  // that `useOneAtATime` can follow the attempt to its end.
  const retry = useOneAtATime(() =>
    usePlanStore
      .getState()
      .retry()
      .catch((error) => captureError('[PlanLoadingErrorModal] Failed again', error)),
  )
  return (
    <PlanLoadingScreen
      ring={<PlanLoadingProgressBar progress={full} color={classicColors.red} />}
      onBack={hasPlan ? onClose : undefined}
      title={t(isUnread ? 'error.screen.title' : 'error.plan.generation.title')}
    >
      <StyledText style={styles.message}>{t('error.plan.generation.message')}</StyledText>
      <RoundActionButton
        color={classicColors['light-grey']}
        textColor={classicColors.black}
        icon={<Ionicons name="refresh" size={30} color={classicColors.black} />}
        onPress={() => void retry()}
        style={styles.retry}
      >
        {t('error.plan.generation.retry')}
      </RoundActionButton>
      {hasPlan && (
        <PressableFeedback onPress={onClose} style={styles.back}>
          <StyledText>{t('common.back')}</StyledText>
        </PressableFeedback>
      )}
    </PlanLoadingScreen>
  )
}

const styles = StyleSheet.create({
  message: { textAlign: 'center' },
  retry: { alignSelf: 'stretch', maxWidth: 560 },
  back: { padding: 12 },
})
