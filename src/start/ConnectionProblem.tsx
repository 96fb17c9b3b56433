import { StyleSheet, View } from 'react-native'
import { checkUserStatus } from '@/core/account/checkUserStatus'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/AppText'
import { Button } from '@/design/Button'
import { colors } from '@/design/tokens'

/** Stands in for the first screen while a learner's record can't be read. The check repeats itself meanwhile. */
export function ConnectionProblem() {
  const { t } = useLocalization()
  return (
    <View style={styles.screen}>
      <AppText variant="headingL">{t('error.network.connection.title')}</AppText>
      <AppText variant="bodyTextL" style={styles.message}>
        {t('error.network.connection.message')}
      </AppText>
      <Button onPress={checkUserStatus}>{t('error.plan.failed.retry')}</Button>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: 24,
    backgroundColor: colors.background.default,
  },
  message: { marginBottom: 24, textAlign: 'center', color: colors.content.secondary },
})
