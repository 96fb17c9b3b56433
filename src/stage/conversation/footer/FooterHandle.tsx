import { StyleSheet } from 'react-native'
import Animated, { FadeInDown, FadeOutUp } from 'react-native-reanimated'
import type { TurnHandle } from '../turnHandles'
import { FooterLabel } from './FooterLabel'

const TRANSITION_MS = 180
const FAST_TRANSITION_MS = 90

type Props = {
  handle: TurnHandle
  labelTop: number
  /** Screen readers read this label. False if it is covered, or if `FooterSurface` has the same label. */
  isForScreenReader: boolean
}

/** Shows the label of a handle. `FooterSurface` handles the touches. */
export function FooterHandle({ handle, labelTop, isForScreenReader }: Props) {
  const { animatedStyle, fastTransition } = handle
  const duration = fastTransition ? FAST_TRANSITION_MS : TRANSITION_MS
  return (
    <Animated.View
      aria-hidden={!isForScreenReader}
      pointerEvents="none"
      entering={animatedStyle ? undefined : FadeInDown.duration(duration)}
      exiting={FadeOutUp.duration(duration)}
      style={StyleSheet.absoluteFill}
    >
      <Animated.View style={[{ paddingTop: labelTop }, animatedStyle]}>
        <FooterLabel label={handle.label} icon={handle.icon} />
      </Animated.View>
    </Animated.View>
  )
}
