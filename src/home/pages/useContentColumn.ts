import { useWindowDimensions } from 'react-native'
import { grid } from '@/design/tokens'
import { isTablet, TABLET_COMPACT_WIDTH } from '@/design/type'

/** The column in which canvas and touch targets stand: narrow and in the middle on tablets. */
export function useContentColumn() {
  const window = useWindowDimensions()
  const room = window.width - 2 * grid.margin
  const width = isTablet ? Math.min(TABLET_COMPACT_WIDTH, room) : room
  return { left: (window.width - width) / 2, width }
}
