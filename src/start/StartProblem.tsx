import { View } from 'react-native'
import { checkUserStatus } from '@/core/account/checkUserStatus'
import { useLocalization } from '@/core/texts/useLocalization'
import { Button } from '@/design/Button'
import { LoadingDots } from '@/design/LoadingDots'
import { Notice } from '@/design/Notice'
import { layoutStyles, screenStyles } from '@/design/tokens'

/** Shown instead of the first screen if loading the account takes long or fails. The app keeps retrying by itself. */
export function StartProblem({ problem }: { problem: 'slow' | 'failed' }) {
  const { t } = useLocalization()
  return (
    <View style={[layoutStyles.flex1, screenStyles.screen]}>
      {problem === 'slow' ? (
        <Notice title={t('error.network.slow.title')}>
          <LoadingDots />
        </Notice>
      ) : (
        <Notice title={t('error.network.connection.title')} message={t('error.network.connection.message')}>
          <Button onPress={checkUserStatus}>{t('error.plan.failed.retry')}</Button>
        </Notice>
      )}
    </View>
  )
}
