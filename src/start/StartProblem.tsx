import { View } from 'react-native'
import { checkUserStatus } from '@/core/account/checkUserStatus'
import { useAuth } from '@/core/account/useAuth'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { useLocalization } from '@/core/texts/useLocalization'
import { Button } from '@/design/Button'
import { LoadingDots } from '@/design/LoadingDots'
import { Notice } from '@/design/Notice'
import { layoutStyles, screenStyles } from '@/design/tokens'

type Props = { problem: 'slow' | 'failed' }

/** Shown instead of the first screen if loading the account takes long or fails. The app keeps retrying by itself. */
export function StartProblem({ problem }: Props) {
  return (
    <View style={[layoutStyles.flex1, screenStyles.screen]}>
      <Explanation problem={problem} />
    </View>
  )
}

function Explanation({ problem }: Props) {
  const { t } = useLocalization()
  const { session } = useAuth()
  // During the start there are answers only if the app was closed during the onboarding. A session that is not
  // anonymous then means that the learner has signed up.
  const hasAnswers = useUserOnboardingData(({ selectedLanguage }) => selectedLanguage !== null)
  const isCreatingAccount = hasAnswers && !!session && !session.user.is_anonymous
  if (isCreatingAccount) {
    return (
      <Notice title={t('new.onboarding.building.journey')} message={t('new.onboarding.building.slow')}>
        <LoadingDots />
      </Notice>
    )
  }
  if (problem === 'slow') {
    return (
      <Notice title={t('error.network.slow.title')}>
        <LoadingDots />
      </Notice>
    )
  }
  return (
    <Notice title={t('error.network.connection.title')} message={t('error.network.connection.message')}>
      <Button onPress={checkUserStatus}>{t('error.plan.failed.retry')}</Button>
    </Notice>
  )
}
