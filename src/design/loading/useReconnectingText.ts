import { useEffect, useState } from 'react'
import { useLocalization } from '@/core/texts/useLocalization'

/** Returns "Reconnecting" followed by one to three dots, which change every 500 ms. */
export function useReconnectingText() {
  const { t } = useLocalization()
  const [dotCount, setDotCount] = useState(1)
  useEffect(() => {
    const interval = setInterval(() => setDotCount((count) => (count % 3) + 1), 500)
    return () => clearInterval(interval)
  }, [])
  return t('speak.connection.reconnecting') + '.'.repeat(dotCount)
}
