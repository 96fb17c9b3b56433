import { useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { spacing } from '@/design/tokens'
import { BRIMO_CLUSTER_ASPECT, BRIMO_HEADER_CORE_CLUSTER_WIDTH } from './pillConstants'
import { brimoCoreContainerSideForClusterWidth, computeSplashEndPillRect } from './teleportGeometry'

type Place = {
  x: number
  y: number
  width: number
  height: number
}

/** Returns the two positions of the tutor's pills in the onboarding: in the middle of the screen, and in the header. */
export function usePillPositions(): { body: Place; header: Place } {
  const { width, height } = useWindowDimensions()
  const { top } = useSafeAreaInsets()
  const cluster = {
    width: BRIMO_HEADER_CORE_CLUSTER_WIDTH,
    height: BRIMO_HEADER_CORE_CLUSTER_WIDTH / BRIMO_CLUSTER_ASPECT,
  }
  return {
    body: computeSplashEndPillRect(width, height),
    header: { x: (width - cluster.width) / 2, y: top + (spacing[64] - cluster.height) / 2, ...cluster },
  }
}

/** Returns the style for a `BrimoCore` at rest that exactly covers the pills at the given position. */
export function coreStyleForPills({ x, y, width, height }: Place) {
  const side = brimoCoreContainerSideForClusterWidth(width)
  return {
    position: 'absolute',
    left: x + (width - side) / 2,
    top: y + (height - side) / 2,
    width: side,
    height: side,
  } as const
}
