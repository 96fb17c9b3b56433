import Ionicons from '@expo/vector-icons/Ionicons'
import { StyleSheet, View } from 'react-native'
import { useSharedValue } from 'react-native-reanimated'
import { captureError } from '@/core/report'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { classicColors } from '../controls/colors'
import { RoundActionButton } from '../controls/RoundActionButton'
import { StyledText } from '../controls/StyledText'
import { PlanLoadingProgressBar } from './PlanLoadingProgressBar'

export function PlanLoadingErrorModal() {
  const { t } = useLocalization()
  const full = useSharedValue(100)
  const retry = () =>
    usePlanStore
      .getState()
      .retry()
      .catch((error) => captureError('[PlanLoadingErrorModal] Failed again', error))
  return (
    <View role="alert" style={styles.screen}>
      <PlanLoadingProgressBar progress={full} color={classicColors.red} />
      <StyledText type="title" style={styles.centered}>
        {t('error.plan.generation.title')}
      </StyledText>
      <StyledText style={styles.centered}>{t('error.plan.generation.message')}</StyledText>
      <RoundActionButton
        color={classicColors['light-grey']}
        textColor={classicColors.black}
        icon={<Ionicons name="refresh" size={30} color={classicColors.black} />}
        onPress={() => void retry()}
        style={styles.retry}
      >
        {t('error.plan.generation.retry')}
      </RoundActionButton>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {
    ...StyleSheet.absoluteFill,
    zIndex: 100,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 24,
    padding: 24,
    backgroundColor: classicColors.white,
  },
  centered: { textAlign: 'center' },
  retry: { alignSelf: 'stretch' },
})
