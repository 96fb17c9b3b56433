import { type Href, usePathname, useRouter } from 'expo-router'
import { Component, type ErrorInfo, type ReactNode } from 'react'
import { View } from 'react-native'
import { captureError } from '@/core/report'
import { useLocalization } from '@/core/texts/useLocalization'
import { hideSplash } from '@/platform/splash'
import { Button } from './Button'
import { Failure } from './Failure'
import { layoutStyles, screenStyles } from './tokens'

type Props = {
  home?: Href
  /** For what lies beside the home, on the same route. */
  onGoHome?: () => void
  children: ReactNode
}

/** A screen that can't be drawn costs only itself: the learner may try again or go home. */
export class ScreenBoundary extends Component<Props, { failure?: Error }> {
  override state: { failure?: Error } = {}

  static getDerivedStateFromError(failure: Error) {
    return { failure }
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    captureError('[ScreenBoundary] A screen failed', error, { componentStack })
    hideSplash() // it waits for a screen
  }

  override render() {
    const { failure } = this.state
    if (!failure) return this.props.children
    // After an update the old version's files are gone: only a reload brings the new ones.
    const isOutdated = failure.name === 'AsyncRequireError' && navigator.onLine
    const retry = () => (isOutdated ? location.reload() : this.setState({ failure: undefined }))
    return <FailedScreen {...this.props} onRetry={retry} />
  }
}

function FailedScreen({ home, onGoHome, onRetry }: Omit<Props, 'children'> & { onRetry: () => void }) {
  const { t } = useLocalization()
  const router = useRouter()
  const isElsewhere = usePathname() !== home
  const goHome = onGoHome ?? (home && isElsewhere && (() => router.dismissTo(home)))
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
