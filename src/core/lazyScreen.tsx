import { type ComponentType, useEffect, useState } from 'react'
import { loadLater } from '@/platform/runtime/loadLater'

type Opener = 'learner' | 'newcomer'

type LazyScreenOptions = { opensFor?: Opener; isWanted?: () => boolean; onDrawn?: () => void }

const openingScreens: { load: () => Promise<unknown>; opensFor: Opener }[] = []

/**
 * Creates a component whose code is loaded separately: `lazyScreen(async () => (await import(FILE)).Settings)`.
 * Once the app is idle, the code is loaded in advance, unless `isWanted` returns false. `loadOpeningScreens` loads
 * the screens with `opensFor` earlier.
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
              throw error // thrown while rendering, so that the nearest `ScreenBoundary` catches it
            }),
        )
      // Let the app draw the surroundings of this screen first.
      const frame = requestAnimationFrame(show)
      return () => cancelAnimationFrame(frame)
    }, [Screen])
    useEffect(() => {
      if (Screen) onDrawn?.()
    }, [Screen])
    return Screen && <Screen {...props} />
  }
}

/**
 * Loads the first screens of a learner or a newcomer. Never rejects: a screen that can't be loaded tries again when
 * it is shown.
 */
export const loadOpeningScreens = (opener: Opener) =>
  Promise.allSettled(openingScreens.filter(({ opensFor }) => opensFor === opener).map(({ load }) => load()))
