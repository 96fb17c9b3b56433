import type { ComponentType } from 'react'
import { lazyScreen } from '@/core/lazyScreen'
import { useExperimentStore, Variant } from '@/core/stores/useExperimentStore'
import { hideSplash } from '@/platform/screens/splash'

const isClassic = () => useExperimentStore.getState().v5 === Variant.CONTROL

/**
 * Creates a lazy screen that is not loaded in advance for learners who get the new screens. The splash screen is
 * hidden once such a screen is drawn.
 */
export function classicScreen<Props extends object = object>(loadScreen: () => Promise<ComponentType<Props>>) {
  return lazyScreen(loadScreen, { isWanted: isClassic, onDrawn: hideSplash })
}

/** Like `classicScreen`, but for layouts. The splash screen stays until a screen inside the layout is drawn. */
export function classicLayout(loadLayout: () => Promise<ComponentType>) {
  return lazyScreen(loadLayout, { isWanted: isClassic })
}
