import { useExperimentStore, Variant } from '@/core/stores/useExperimentStore'

/** True for the new screens, false for the classic ones. An A/B test decides. */
export const useIsNewFlow = () => useExperimentStore((store) => store.v5 === Variant.TEST)
