import { type Href, usePathname, useRouter } from 'expo-router'
import { Component, type ErrorInfo, type ReactNode } from 'react'
import { captureError } from '@/core/report'
import { useLocalization } from '@/core/texts/useLocalization'
import { hideSplash } from '@/platform/splash'
import { Button } from './Button'
import { Failure } from './Failure'

type Props = { home?: Href; children: ReactNode }

/** A screen that can't be drawn costs only itself: the learner may try again or go home. */
export class ScreenBoundary extends Component<Props, { failed: boolean }> {
  override state = { failed: false }

  static getDerivedStateFromError() {
    return { failed: true }
  }

  override componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    captureError('[ScreenBoundary] A screen failed', error, { componentStack })
    hideSplash() // it waits for a screen
  }

  override render() {
    if (!this.state.failed) return this.props.children
    return <FailedScreen home={this.props.home} onRetry={() => this.setState({ failed: false })} />
  }
}

function FailedScreen({ home, onRetry }: { home?: Href; onRetry: () => void }) {
  const { t } = useLocalization()
  const router = useRouter()
  const isHome = usePathname() === home
  return (
    <Failure onRetry={onRetry}>
      {home && !isHome && (
        <Button variant="secondary" onPress={() => router.dismissTo(home)}>
          {t('error.screen.home')}
        </Button>
      )}
    </Failure>
  )
}
