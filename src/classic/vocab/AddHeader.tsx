/*
 * Draws a title row with a back arrow on the left, a small title and an optional element on the
 * right. It keeps no state: the caller decides through `onBack` where the arrow leads.
 */
import type { ReactNode } from 'react'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { Ionicons } from '../controls/icons/Ionicons'
import { PageTitle } from '../controls/PageTitle'

export function AddHeader({ title, onBack, right }: { title: string; onBack: () => void; right?: ReactNode }) {
  const { t } = useLocalization()
  return (
    <PageTitle
      type="smallTitle"
      left={
        <PressableFeedback aria-label={t('common.back')} hitSlop={12} onPress={onBack}>
          <Ionicons name="chevron-back" size={24} />
        </PressableFeedback>
      }
      right={right}
    >
      {title}
    </PageTitle>
  )
}
