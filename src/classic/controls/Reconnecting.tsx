import { useEffect, useState } from 'react'
import { useLocalization } from '@/core/texts/useLocalization'
import { StyledText } from './StyledText'

/** "Reconnecting" with one, two or three full stops. */
export function Reconnecting() {
  const { t } = useLocalization()
  const [stops, setStops] = useState(1)
  useEffect(() => {
    const interval = setInterval(() => setStops((count) => (count % 3) + 1), 500)
    return () => clearInterval(interval)
  }, [])
  return <StyledText>{t('speak.connection.reconnecting') + '.'.repeat(stops)}</StyledText>
}
