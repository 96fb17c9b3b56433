import { View } from 'react-native'
import { checkUserStatus } from '@/core/account/checkUserStatus'
import { useLocalization } from '@/core/texts/useLocalization'
import { Button } from '@/design/Button'
import { Notice } from '@/design/Notice'
import { layoutStyles, screenStyles } from '@/design/tokens'

/** Stands in for the first screen while the account can't be read, or takes long. The check repeats itself meanwhile. */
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
