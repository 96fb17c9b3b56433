import { useNetworkState } from 'expo-network'
import { useEffect } from 'react'
import { View } from 'react-native'
import { checkUserStatus } from '@/core/account/checkUserStatus'
import { useAuth } from '@/core/account/useAuth'
import { useLocalization } from '@/core/texts/useLocalization'
import { LoadingDots } from '@/design/loading/LoadingDots'
import { Notice } from '@/design/loading/Notice'
import { useDelayedValue } from '@/design/motion/useDelayedValue'
import { Button } from '@/design/press/Button'
import { layoutStyles, screenStyles } from '@/design/tokens'
import { hideSplash } from '@/platform/screens/splash'

/** Without a connection, it can take a minute until opening an expired session has failed. */
const SLOW_START_MS = 4000

/**
 * Replaces the splash screen if loading the account has failed, or takes longer than `SLOW_START_MS`. The app keeps
 * retrying by itself.
 */
export function StartProblem() {
  const { t } = useLocalization()
  const hasFailed = useAuth(({ failedChecks }) => failedChecks > 0)
  const { isConnected } = useNetworkState()
  const isSlow = useDelayedValue(true, SLOW_START_MS, { first: false })
  const isShown = hasFailed || isSlow
  useEffect(() => {
    if (isShown) hideSplash()
  }, [isShown])
  if (!isShown) return null
  return (
    <View style={[layoutStyles.flex1, screenStyles.screen]}>
      {hasFailed || isConnected === false ? (
        <Notice title={t('error.network.connection.title')} message={t('error.network.connection.message')}>
          <Button onPress={checkUserStatus}>{t('error.plan.failed.retry')}</Button>
        </Notice>
      ) : (
        <Notice title={t('error.network.slow.title')}>
          <LoadingDots />
        </Notice>
      )}
    </View>
  )
}
