import { type Href, usePathname, useRouter } from 'expo-router'
import { Component, type ErrorInfo, type ReactNode } from 'react'
import { View } from 'react-native'
import { captureError } from '@/core/report'
import { useLocalization } from '@/core/texts/useLocalization'
import { hideSplash } from '@/platform/screens/splash'
import { Failure } from '../loading/Failure'
import { Button } from '../press/Button'
import { layoutStyles, screenStyles } from '../tokens'

type Props = {
  home?: Href
  /** Called instead of a navigation to `home`. For pages that share a route with the home, such as the progress. */
  onGoHome?: () => void
  children: ReactNode
}

/** Catches the errors of a screen. The learner can then try again or go home, and the rest of the app keeps working. */
export class ScreenBoundary extends Component<Props, { failure?: Error }> {
  override state: { failure?: Error } = {}

  static getDerivedStateFromError(failure: Error) {
    return { failure }
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    captureError('[ScreenBoundary] A screen failed', error, { componentStack })
    hideSplash() // otherwise it would stay, because no screen is drawn
  }

  override render() {
    const { failure } = this.state
    if (!failure) return this.props.children
    // After an update of the web app, the files of the old version no longer exist. Only a reload loads the new ones.
    const isOutdated = failure.name === 'AsyncRequireError' && navigator.onLine
    const retry = () => (isOutdated ? location.reload() : this.setState({ failure: undefined }))
    return <FailedScreen {...this.props} onRetry={retry} />
  }
}

function FailedScreen({ home, onGoHome, onRetry }: Omit<Props, 'children'> & { onRetry: () => void }) {
  const { t } = useLocalization()
  const router = useRouter()
  const pathname = usePathname()
  const goHome = onGoHome ?? (home && home !== pathname ? () => router.dismissTo(home) : undefined)
  return (
    <View style={[layoutStyles.flex1, screenStyles.screen]}>
      <Failure onRetry={onRetry}>
        {goHome && (
          <Button variant="secondary" onPress={goHome}>
            {t('error.screen.home')}
          </Button>
        )}
      </Failure>
    </View>
  )
}
