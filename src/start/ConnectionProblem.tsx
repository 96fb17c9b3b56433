import { checkUserStatus } from '@/core/account/checkUserStatus'
import { useLocalization } from '@/core/texts/useLocalization'
import { Button } from '@/design/Button'
import { Notice } from '@/design/Notice'

/** Stands in for the first screen while a learner's record can't be read. The check repeats itself meanwhile. */
export function ConnectionProblem() {
  const { t } = useLocalization()
  return (
    <Notice title={t('error.network.connection.title')} message={t('error.network.connection.message')}>
      <Button onPress={checkUserStatus}>{t('error.plan.failed.retry')}</Button>
    </Notice>
  )
}
