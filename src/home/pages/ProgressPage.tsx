import { useLocalization } from '@/core/texts/useLocalization'
import { ComingSoon } from '@/design/ComingSoon'

export function ProgressPage({ onDismiss }: { onDismiss: () => void }) {
  const { t } = useLocalization()
  return <ComingSoon title={t('new.home.myProgress')} onClose={onDismiss} />
}
