import { useExperimentStore, Variant } from '@/core/stores/useExperimentStore'

/** An experiment decides between the new screens and the classic ones. */
export const useIsNewFlow = () => useExperimentStore((store) => store.v5 === Variant.TEST)
