import { useLocalization } from '@/core/texts/useLocalization'
import { ComingSoon } from '@/design/ComingSoon'
import { SimplePage } from './SimplePage'

export function ProgressPage({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useLocalization()
  return (
    <SimplePage title={t('new.home.myProgress')} onDismiss={onDismiss}>
      <ComingSoon title={t('new.home.history')} />
    </SimplePage>
  )
}
