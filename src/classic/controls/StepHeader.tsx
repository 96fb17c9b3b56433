/*
 * Puts a back button next to a `ProgressBar`. It holds no state: the caller provides the progress
 * and handles going back, which can mean an earlier step and not an earlier screen.
 */
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { Ionicons } from './icons/Ionicons'
import { ProgressBar } from './ProgressBar'

/** The header of a questionnaire: a back button and a progress bar. `progress` is from 0 to 1. */
export function StepHeader({ progress, onBack }: { progress: number; onBack: () => void }) {
  const { t } = useLocalization()
  return (
    <View style={styles.row}>
      <PressableFeedback allowsQuickTaps aria-label={t('common.back')} onPress={onBack}>
        <Ionicons name="arrow-back" size={35} />
      </PressableFeedback>
      <View style={styles.bar}>
        <ProgressBar progress={progress} height={12} />
      </View>
    </View>
  )
}

/**
 * `ProgressBar` takes the full width of its parent, so this wrapper claims the space that the
 * button leaves.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 20, paddingBottom: 16 },
  bar: { flex: 1 },
})
