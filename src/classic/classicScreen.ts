import type { ComponentType } from 'react'
import { lazyScreen } from '@/core/lazyScreen'
import { useExperimentStore, Variant } from '@/core/stores/useExperimentStore'

const isClassic = () => useExperimentStore.getState().v5 === Variant.CONTROL

/** A lazy screen that learners of the new generation never load. */
export function classicScreen<Props extends object = object>(loadScreen: () => Promise<ComponentType<Props>>) {
  return lazyScreen(loadScreen, { isWanted: isClassic })
}
