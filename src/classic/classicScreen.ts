import type { ComponentType } from 'react'
import { lazyScreen } from '@/core/lazyScreen'
import { useExperimentStore, Variant } from '@/core/stores/useExperimentStore'
import { hideSplash } from '@/platform/splash'

const isClassic = () => useExperimentStore.getState().v5 === Variant.CONTROL

/** A lazy screen that learners of the new generation never load. With the first one the splash goes. */
export function classicScreen<Props extends object = object>(loadScreen: () => Promise<ComponentType<Props>>) {
  return lazyScreen(loadScreen, { isWanted: isClassic, onDrawn: hideSplash })
}

/** What holds such screens. */
export function classicLayout(loadLayout: () => Promise<ComponentType>) {
  return lazyScreen(loadLayout, { isWanted: isClassic })
}
