import { useSyncExternalStore } from 'react'
import { SvgMarkup } from '@/platform/SvgMarkup'
import { getIconMarkup, subscribeToIcons } from './api/icons'

/** A topic's illustration. Empty until `prefetchBrimoIcons` has brought it. */
export function BrimoIcon({ icon, size = 120 }: { icon: string; size?: number }) {
  const markup = useSyncExternalStore(subscribeToIcons, () => getIconMarkup(icon))
  return markup ? <SvgMarkup markup={markup} size={size} /> : null
}
