import { Pressable, StyleSheet, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated, { FadeInDown, FadeOutUp } from 'react-native-reanimated'
import type { TurnHandle } from '../turnHandles'
import { FooterLabel } from './FooterLabel'

const TRANSITION_MS = 180
const FAST_TRANSITION_MS = 90

type Props = { handle: TurnHandle; labelTop: number; touchable: boolean }

/** Fills the band, so that the whole of it takes the handle's touches. */
export function FooterHandle({ handle, labelTop, touchable }: Props) {
  const { animatedStyle, fastTransition } = handle
  const duration = fastTransition ? FAST_TRANSITION_MS : TRANSITION_MS
  return (
    <Animated.View
      pointerEvents="box-none"
      entering={animatedStyle ? undefined : FadeInDown.duration(duration)}
      exiting={FadeOutUp.duration(duration)}
      style={StyleSheet.absoluteFill}
    >
      <Animated.View pointerEvents="none" style={[{ paddingTop: labelTop }, animatedStyle]}>
        <FooterLabel label={handle.label} icon={handle.icon} />
      </Animated.View>
      {touchable && <TouchSurface handle={handle} />}
    </Animated.View>
  )
}

/** Lies over the label, so that the label stays mounted (and keeps its fade) when touches come and go. */
function TouchSurface({ handle: { label, gesture, onPress } }: { handle: TurnHandle }) {
  if (gesture) {
    return (
      <GestureDetector gesture={gesture}>
        <View role="button" aria-label={label} style={StyleSheet.absoluteFill} />
      </GestureDetector>
    )
  }
  if (!onPress) return null
  return <Pressable role="button" aria-label={label} onPress={onPress} style={StyleSheet.absoluteFill} />
}
