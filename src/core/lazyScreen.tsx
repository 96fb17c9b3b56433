import { type ComponentType, useEffect, useState } from 'react'
import { loadLater } from '@/platform/loadLater'

type Opener = 'learner' | 'newcomer'

type LazyScreenOptions = { opensFor?: Opener; isWanted?: () => boolean; onDrawn?: () => void }

const openingScreens: { load: () => Promise<unknown>; opensFor: Opener }[] = []

/**
 * A screen whose code comes after that of the first one: `lazyScreen(async () => (await import(FILE)).Settings)`.
 * All are loaded ahead once the app is at rest, so nobody waits for one; sooner what somebody soon meets (`opensFor`),
 * and not at all what this learner won't meet (`isWanted`).
 */
export function lazyScreen<Props extends object = object>(
  loadScreen: () => Promise<ComponentType<Props>>,
  { opensFor, isWanted = () => true, onDrawn }: LazyScreenOptions = {},
) {
  let loaded: ComponentType<Props> | undefined
  const load = async () => {
    loaded ??= await loadScreen()
    return loaded
  }
  if (opensFor) openingScreens.push({ load, opensFor })
  loadLater(async () => isWanted() && load())

  // biome-ignore lint/correctness/noComponentHookFactories: called once for each screen, when its file loads
  return function LazyScreen(props: Props) {
    const [Screen, setScreen] = useState(() => loaded)
    useEffect(() => {
      if (Screen) return
      const show = () =>
        load().then(
          (screen) => setScreen(() => screen),
          (error) =>
            setScreen(() => {
              throw error // to whoever catches the faults of screens
            }),
        )
      // What stands around it is drawn first.
      const frame = requestAnimationFrame(show)
      return () => cancelAnimationFrame(frame)
    }, [Screen])
    useEffect(() => {
      if (Screen) onDrawn?.()
    }, [Screen])
    return Screen && <Screen {...props} />
  }
}

/** Done when they can be drawn at once, or can't be loaded now: the screen tries again. */
export const loadOpeningScreens = (opener: Opener) =>
  Promise.allSettled(openingScreens.filter(({ opensFor }) => opensFor === opener).map(({ load }) => load()))
