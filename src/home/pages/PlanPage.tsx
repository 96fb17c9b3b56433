import { StyleSheet, View } from 'react-native'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/AppText'
import { colors, spacing } from '@/design/tokens'
import { SimplePage } from './SimplePage'

/** The steps of the active chapter as a plain list; the drawn plan takes its place. */
export function PlanPage({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useLocalization()
  const chapter = usePlanStore((store) => store.plan?.active_chapter)
  return (
    <SimplePage title={t('new.home.myPlan')} onDismiss={onDismiss}>
      <AppText variant="headingL">{chapter?.title}</AppText>
      <View style={styles.steps}>
        {chapter?.objectives.map(({ id, emoji, title, status }) => (
          <AppText key={id} variant="bodyTextL" style={status === 'active' ? styles.active : styles.step}>
            {emoji} {title}
          </AppText>
        ))}
      </View>
    </SimplePage>
  )
}

const styles = StyleSheet.create({
  steps: { gap: spacing[16] },
  step: { color: colors.content.secondary },
  active: { color: colors.content.accent },
})
