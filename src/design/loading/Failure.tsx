import type { ReactNode } from 'react'
import { useLocalization } from '@/core/texts/useLocalization'
import { Button } from '../press/Button'
import { Notice } from './Notice'

type Props = { onRetry: () => void; children?: ReactNode }

/** Shown if content could not be loaded or rendered. An empty screen would look as if there were no content. */
export function Failure({ onRetry, children }: Props) {
  const { t } = useLocalization()
  return (
    <Notice title={t('error.screen.title')} message={t('error.common.generic.message')}>
      <Button onPress={onRetry}>{t('error.plan.failed.retry')}</Button>
      {children}
    </Notice>
  )
}
