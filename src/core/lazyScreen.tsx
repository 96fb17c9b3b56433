import { type ComponentType, lazy, Suspense, useState } from 'react'
import { loadLater } from '@/platform/loadLater'

type Opener = 'learner' | 'newcomer'

const openingScreens: { load: () => Promise<unknown>; opensFor: Opener }[] = []

/**
 * A screen whose code comes after that of the first one: `lazyScreen(async () => (await import(FILE)).Settings)`.
 * All are loaded ahead once the app is at rest, so nobody waits for one; sooner what somebody soon meets (`opensFor`),
 * and not at all what this learner won't meet (`isWanted`).
 */
export function lazyScreen<Props extends object = object>(
  loadScreen: () => Promise<ComponentType<Props>>,
  { opensFor, isWanted = () => true }: { opensFor?: Opener; isWanted?: () => boolean } = {},
) {
  let loaded: ComponentType<Props> | undefined
  let waiting: ComponentType<Props> | undefined
  const load = async () => {
    try {
      loaded ??= await loadScreen()
    } catch (error) {
      waiting = undefined // else it would fail for good
      throw error
    }
    return { default: loaded }
  }
  const getWaiting = () => {
    waiting ??= lazy(load) as unknown as ComponentType<Props>
    return waiting
  }
  if (opensFor) openingScreens.push({ load, opensFor })
  loadLater(async () => isWanted() && load())

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each screen, when its file loads
  return function LazyScreen(props: Props) {
    // Chosen once: another component in the same place would start the screen anew.
    const [Screen] = useState(() => loaded ?? getWaiting())
    return (
      <Suspense>
        <Screen {...props} />
      </Suspense>
    )
  }
}

export function loadOpeningScreens(opener: Opener) {
  for (const { load, opensFor } of openingScreens) if (opensFor === opener) load().catch(() => {}) // the screen tries again
}
