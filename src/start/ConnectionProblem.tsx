import { View } from 'react-native'
import { checkUserStatus } from '@/core/account/checkUserStatus'
import { useLocalization } from '@/core/texts/useLocalization'
import { Button } from '@/design/Button'
import { Notice } from '@/design/Notice'
import { layoutStyles, screenStyles } from '@/design/tokens'

/** Shown instead of the first screen if loading the account takes long or fails. The app keeps retrying by itself. */
export function ConnectionProblem({ problem }: { problem: 'slow' | 'failed' }) {
  const { t } = useLocalization()
  return (
    <View style={[layoutStyles.flex1, screenStyles.screen]}>
      <Notice
        title={t(problem === 'slow' ? 'error.network.slow.title' : 'error.network.connection.title')}
        message={t('error.network.connection.message')}
      >
        <Button onPress={checkUserStatus}>{t('error.plan.failed.retry')}</Button>
      </Notice>
    </View>
  )
}
