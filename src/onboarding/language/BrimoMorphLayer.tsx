import { StyleSheet, useWindowDimensions, View } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { spacing } from '@/design/tokens'
import { BrimoCore } from '@/stage/BrimoCore'
import { BrimoPills } from '@/stage/BrimoPills'
import { BRIMO_HEADER_CORE_CLUSTER_WIDTH } from '@/stage/pillConstants'
import { brimoCoreContainerSideForClusterWidth, computeSplashEndPillRect } from '@/stage/teleportGeometry'
import type { useBrimoMorph } from './useBrimoMorph'

const CORE_SIDE = brimoCoreContainerSideForClusterWidth(BRIMO_HEADER_CORE_CLUSTER_WIDTH)
/** The pills stay until the character has drawn its first frame beneath them. */
const PILLS_FADE = { transitionProperty: 'opacity', transitionDuration: 80 } as const

/** The tutor on its way between the middle of the screen and the header. */
export function BrimoMorphLayer({ morph }: { morph: ReturnType<typeof useBrimoMorph> }) {
  const { progress, characterShown } = morph
  const { width, height } = useWindowDimensions()
  const headerCenterY = useSafeAreaInsets().top + spacing[64] / 2
  const source = computeSplashEndPillRect(width, height)
  const way = {
    x: width / 2 - (source.x + source.width / 2),
    y: headerCenterY - (source.y + source.height / 2),
    scale: BRIMO_HEADER_CORE_CLUSTER_WIDTH / source.width,
  }
  const travel = useAnimatedStyle(() => {
    const p = progress.get()
    return {
      transform: [{ translateX: way.x * p }, { translateY: way.y * p }, { scale: 1 + (way.scale - 1) * p }],
    }
  })
  return (
    <View style={[StyleSheet.absoluteFill, { pointerEvents: 'none' }]}>
      <View
        style={[styles.core, { left: (width - CORE_SIDE) / 2, top: headerCenterY - CORE_SIDE / 2 }]}
        // Drawn all the time, unseen: it must be there at once when the pills arrive.
      >
        <BrimoCore style={{ flex: 1, opacity: characterShown ? 1 : 0.01 }} onViewReady={morph.onCharacterReady} />
      </View>
      <Animated.View style={[styles.pills, { left: source.x, top: source.y }, travel]}>
        <Animated.View style={[characterShown && PILLS_FADE, { opacity: characterShown ? 0 : 1 }]}>
          <BrimoPills clusterWidth={source.width} />
        </Animated.View>
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  core: { position: 'absolute', width: CORE_SIDE, height: CORE_SIDE },
  pills: { position: 'absolute' },
})
