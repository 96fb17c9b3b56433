import { View } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { BrimoPills } from './BrimoPills'
import { BRIMO_PILL_BBOX, BRIMO_PILL_BODY_TRANSLATE_Y } from './pillConstants'
import { BRIMO_HOME_Y_ARTBOARD_OFFSET } from './teleportGeometry'
import { useBrimoCoverStage } from './useBrimoCoverStage'

type Props = {
  /** 0 at the tutor's position in a conversation, 1 at its position on the home. */
  slideProgress: SharedValue<number>
}

/** Four still pills in the middle of the stage. They can move to the tutor's position on the home. */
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
