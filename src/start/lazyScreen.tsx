import { type ComponentType, lazy, Suspense, useEffect, useState } from 'react'
import { useAuth } from '@/core/account/useAuth'

const screens: { load: () => Promise<unknown>; opensForLearners: boolean }[] = []

/**
 * A screen whose code comes after that of the first one: `lazyScreen(async () => (await import('./Settings')).Settings)`.
 * All are loaded ahead once the app has settled, so nobody waits for one.
 */
export function lazyScreen<Props extends object = object>(
  loadScreen: () => Promise<ComponentType<Props>>,
  { opensForLearners = false } = {},
) {
  let loaded: ComponentType<Props> | undefined
  const load = async () => {
    loaded ??= await loadScreen()
    return { default: loaded }
  }
  screens.push({ load, opensForLearners })
  const Waiting = lazy(load) as unknown as ComponentType<Props>

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each screen, when its file loads
  return function LazyScreen(props: Props) {
    // Chosen once: another component in the same place would start the screen anew.
    const [Screen] = useState(() => loaded ?? Waiting)
    return (
      <Suspense>
        <Screen {...props} />
      </Suspense>
    )
  }
}

const SETTLING = 2000

/** What a learner opens with is loaded while the account is still being checked. */
export function useScreensAhead() {
  const { session, authInitialized } = useAuth()
  const isLearner = !!session && !session.user.is_anonymous
  useEffect(() => {
    if (isLearner) loadAhead(screens.filter((screen) => screen.opensForLearners))
  }, [isLearner])
  useEffect(() => {
    if (!authInitialized) return
    const timer = setTimeout(loadAhead, SETTLING, screens)
    return () => clearTimeout(timer)
  }, [authInitialized])
}

function loadAhead(wanted: typeof screens) {
  for (const { load } of wanted) load().catch(() => {}) // the screen itself tries again
}
