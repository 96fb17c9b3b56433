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

/** Where the tutor's pills stand on every screen of the onboarding: in its middle, and in the header. */
export function useBrimoPlaces(): { body: Place; header: Place } {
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

/** The view in which the live character, at rest, has the shape and the size of the pills in a place. */
export function coreStyleAt({ x, y, width, height }: Place) {
  const side = brimoCoreContainerSideForClusterWidth(width)
  return {
    position: 'absolute',
    left: x + (width - side) / 2,
    top: y + (height - side) / 2,
    width: side,
    height: side,
  } as const
}
