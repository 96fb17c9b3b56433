import { usePlanStore } from '@/core/stores/usePlanStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { whyPlanIsMissing } from '../getPlanDisplay'

/**
 * Returns the texts on the card of the active chapter. Without a plan, they say what is wrong with it. While it is
 * loading, there is no title.
 */
export function useCardTexts(chapterTitle: string) {
  const { t } = useLocalization()
  const problem = usePlanStore(whyPlanIsMissing)
  if (!problem) return { hasPlan: true, subtitle: t('new.plan.inProgress'), title: chapterTitle }
  return { hasPlan: false, subtitle: t('new.home.plan.meta'), title: problem === 'loading' ? undefined : t(problem) }
}
