/*
 * Appends a changing number of full stops to a translated text, with an interval that runs while
 * the component is mounted.
 */
import { useEffect, useState } from 'react'
import { useLocalization } from '@/core/texts/useLocalization'

/** "Reconnecting" with one, two or three full stops. */
export function useReconnectingText() {
  const { t } = useLocalization()
  const [stops, setStops] = useState(1)
  useEffect(() => {
    // Cycles through 1, 2, 3: after 3, `3 % 3 + 1` gives 1 again.
    const interval = setInterval(() => setStops((count) => (count % 3) + 1), 500)
    return () => clearInterval(interval)
  }, [])
  return t('speak.connection.reconnecting') + '.'.repeat(stops)
}
