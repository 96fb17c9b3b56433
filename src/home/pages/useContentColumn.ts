import { useWindowDimensions } from 'react-native'
import { grid } from '@/design/tokens'
import { isTablet, TABLET_COMPACT_WIDTH } from '@/design/type'

/** Returns the column for the canvas and the touch targets. On tablets it is narrower than the window, and centred. */
export function useContentColumn() {
  const window = useWindowDimensions()
  const availableWidth = window.width - 2 * grid.margin
  const width = isTablet ? Math.min(TABLET_COMPACT_WIDTH, availableWidth) : availableWidth
  return { left: (window.width - width) / 2, width }
}
