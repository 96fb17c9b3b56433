import { type ComponentType, lazy, Suspense, useEffect, useState } from 'react'
import { useAuth } from '@/core/account/useAuth'

const loads: (() => Promise<unknown>)[] = []

/**
 * A screen whose code comes after the first one: `lazyScreen(async () => (await import('@/home/Home')).Home)`.
 * All of them are loaded ahead as soon as the app is idle, so nobody waits for one.
 */
export function lazyScreen(load: () => Promise<ComponentType>) {
  let loaded: ComponentType | undefined
  const loadOnce = async () => {
    loaded ??= await load()
    return { default: loaded }
  }
  loads.push(loadOnce)
  const Waiting = lazy(loadOnce)

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each route, when its file loads
  return function LazyScreen() {
    // Chosen once: another component in the same place would start the screen anew.
    const [Screen] = useState(() => loaded ?? Waiting)
    return (
      <Suspense>
        <Screen />
      </Suspense>
    )
  }
}

/** At once for a learner, who is about to see the home; for everybody else when the first screen has settled. */
export function useScreensAhead() {
  const { session, authInitialized } = useAuth()
  const isLearner = !!session && !session.user.is_anonymous
  useEffect(() => {
    if (!isLearner && !authInitialized) return
    const timer = setTimeout(loadScreens, isLearner ? 0 : 2000)
    return () => clearTimeout(timer)
  }, [isLearner, authInitialized])
}

function loadScreens() {
  for (const load of loads) load().catch(() => {}) // the screen itself tries again
}
