import type { ReactNode } from 'react'
import { useLocalization } from '@/core/texts/useLocalization'
import { Button } from './Button'
import { Notice } from './Notice'

type Props = { onRetry: () => void; children?: ReactNode }

/** What could not be drawn or loaded. It must not look as if there were nothing. */
export function Failure({ onRetry, children }: Props) {
  const { t } = useLocalization()
  return (
    <Notice title={t('error.screen.title')} message={t('error.common.generic.message')}>
      <Button onPress={onRetry}>{t('error.plan.failed.retry')}</Button>
      {children}
    </Notice>
  )
}
