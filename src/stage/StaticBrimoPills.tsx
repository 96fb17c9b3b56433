/*
 * Places motionless pills at calculated positions, either centered in a header or at a bounding
 * box on the stage. Both variants ignore touches and leave the drawing to `BrimoPills`, which gets
 * its size as a cluster width.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { BrimoPills } from './BrimoPills'
import { BRIMO_CLUSTER_ASPECT, BRIMO_HEADER_CORE_CLUSTER_WIDTH, type BRIMO_PILL_BBOX } from './pillConstants'
import { BRIMO_HOME_Y_ARTBOARD_OFFSET } from './teleportGeometry'

type HeaderProps = {
  headerCenterY: number
  clusterWidth?: number
}

/** The still pills in the middle of a header. */
export function StaticBrimoPillsHeader({ headerCenterY, clusterWidth = BRIMO_HEADER_CORE_CLUSTER_WIDTH }: HeaderProps) {
  // Half of the cluster's height is taken off so that its middle lies on `headerCenterY`. With a
  // width of 100 and an aspect of 2, a center at 60 gives a top of 35.
  const top = headerCenterY - clusterWidth / BRIMO_CLUSTER_ASPECT / 2
  return (
    <View style={{ position: 'absolute', top, left: 0, right: 0, alignItems: 'center', pointerEvents: 'none' }}>
      <BrimoPills clusterWidth={clusterWidth} />
    </View>
  )
}

type BodyProps = {
  coverScale: number
  stageStyle: StyleProp<ViewStyle>
  pillBbox: typeof BRIMO_PILL_BBOX
  bodyTranslateY: number
  /** 0 in the conversation's place, 1 in the home's. */
  slideProgress?: SharedValue<number>
}

/** The still pills on the stage. */
export function StaticBrimoPillsBody({ coverScale, stageStyle, pillBbox, bodyTranslateY, slideProgress }: BodyProps) {
  // Without `slideProgress` the pills stay in the conversation's place. The offset is multiplied
  // by `coverScale` like the box below, so both keep the same scale.
  const slide = useAnimatedStyle(() => ({
    transform: [{ translateY: (slideProgress?.get() ?? 0) * BRIMO_HOME_Y_ARTBOARD_OFFSET * coverScale }],
  }))
  // The shift is added before scaling, so `bodyTranslateY` must be in the box's unscaled units: y
  // 100, shift 20 and scale 0.5 give a top of 60.
  const place = {
    position: 'absolute',
    left: pillBbox.x * coverScale,
    top: (pillBbox.y + bodyTranslateY) * coverScale,
  } as const
  return (
    <View style={[stageStyle, { pointerEvents: 'none' }]}>
      <Animated.View style={[place, slide]}>
        <BrimoPills clusterWidth={pillBbox.width * coverScale} />
      </Animated.View>
    </View>
  )
}
