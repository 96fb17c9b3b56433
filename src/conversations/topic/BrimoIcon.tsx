import { useEffect, useSyncExternalStore } from 'react'
import { View } from 'react-native'
import { SvgMarkup } from '@/platform/drawing/SvgMarkup'
import { getIconMarkup, prefetchBrimoIcons, subscribeToIcons } from '../../core/api/icons'

/** The illustration of a topic. Leaves an empty space of the same size until it has loaded. */
export function BrimoIcon({ icon, size = 120 }: { icon: string; size?: number }) {
  const markup = useSyncExternalStore(subscribeToIcons, () => getIconMarkup(icon))
  useEffect(() => prefetchBrimoIcons([icon]), [icon])
  return markup ? <SvgMarkup markup={markup} size={size} /> : <View style={{ width: size, height: size }} />
}
