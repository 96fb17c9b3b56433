import { View } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { BrimoPills } from './BrimoPills'
import { BRIMO_PILL_BBOX, BRIMO_PILL_BODY_TRANSLATE_Y } from './pillConstants'
import { BRIMO_HOME_Y_ARTBOARD_OFFSET } from './teleportGeometry'
import { useBrimoCoverStage } from './useBrimoCoverStage'

type Props = {
  /** 0 in the conversation's place, 1 in the home's. */
  slideProgress: SharedValue<number>
}

/** The still pills on a stage that fills the window. */
export function StaticBrimoPillsBody({ slideProgress }: Props) {
  const { coverScale, stageStyle } = useBrimoCoverStage()
  const { x, y, width } = BRIMO_PILL_BBOX
  const slide = useAnimatedStyle(() => ({
    transform: [{ translateY: slideProgress.get() * BRIMO_HOME_Y_ARTBOARD_OFFSET * coverScale }],
  }))
  const place = {
    position: 'absolute',
    left: x * coverScale,
    top: (y + BRIMO_PILL_BODY_TRANSLATE_Y) * coverScale,
  } as const
  return (
    <View style={[stageStyle, { pointerEvents: 'none' }]}>
      <Animated.View style={[place, slide]}>
        <BrimoPills clusterWidth={width * coverScale} />
      </Animated.View>
    </View>
  )
}
