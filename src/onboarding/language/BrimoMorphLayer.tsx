import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { lerp } from '@/design/motion/progress'
import { PRELOADING_OPACITY } from '@/platform/drawing/animationPlayer'
import { BrimoCore } from '@/stage/tutor/BrimoCore'
import { BrimoPills } from '@/stage/tutor/BrimoPills'
import { coreStyleForPills, usePillPositions } from '@/stage/tutor/usePillPositions'
import type { useBrimoMorph } from './useBrimoMorph'

/** The pills fade out slowly enough for the character to draw its first frame behind them. */
const PILLS_FADE = { transitionProperty: 'opacity', transitionDuration: 80 } as const

/** The tutor, which moves between the middle of the screen and the header. */
export function BrimoMorphLayer({ morph }: { morph: ReturnType<typeof useBrimoMorph> }) {
  const { travelProgress, isCharacterVisible } = morph
  const { body, header } = usePillPositions()
  /** How the pills must move and scale to get from the middle of the screen into the header. */
  const headerTransform = {
    x: header.x + header.width / 2 - (body.x + body.width / 2),
    y: header.y + header.height / 2 - (body.y + body.height / 2),
    scale: header.width / body.width,
  }
  const travelStyle = useAnimatedStyle(() => {
    return {
      transform: [
        { translateX: headerTransform.x * travelProgress.get() },
        { translateY: headerTransform.y * travelProgress.get() },
        { scale: lerp(1, headerTransform.scale, travelProgress.get()) },
      ],
    }
  })
  return (
    <View style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }]}>
      {/* Always rendered, but almost invisible at first, so that it can replace the pills without a delay. */}
      <BrimoCore
        style={[coreStyleForPills(header), { opacity: isCharacterVisible ? 1 : PRELOADING_OPACITY }]}
        onViewReady={morph.onCharacterReady}
      />
      <Animated.View style={[styles.pills, { left: body.x, top: body.y }, travelStyle]}>
        <Animated.View style={[isCharacterVisible && PILLS_FADE, { opacity: isCharacterVisible ? 0 : 1 }]}>
          <BrimoPills clusterWidth={body.width} />
        </Animated.View>
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({ pills: { position: 'absolute' } })
