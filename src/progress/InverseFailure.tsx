/*
 * Fills the free space with a centred, translated error message and a button that passes the press
 * to `onRetry`.
 */
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { Button } from '@/design/press/Button'
import { AppText } from '@/design/text/AppText'
import { spacing, textStyles } from '@/design/tokens'

/** Like `Failure`, for dark backgrounds. */
export function InverseFailure({ onRetry }: { onRetry: () => void }) {
  const { t } = useLocalization()
  return (
    <View style={styles.failure}>
      <AppText variant="bodyLabelL" style={[textStyles.inverse, textStyles.centered]}>
        {t('error.screen.title')}
      </AppText>
      <Button variant="secondary" size="small" onPress={onRetry}>
        {t('error.plan.failed.retry')}
      </Button>
    </View>
  )
}

/**
 * `flexGrow` takes the height that the parent's column has left, and `justifyContent` centres the
 * text and button in it. Without free height, the view is only as tall as its content.
 */
const styles = StyleSheet.create({
  failure: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: spacing[16] },
})
