import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { useSwitchProgress } from '@/design/motion/useSwitchProgress'
import { classicColors } from './colors'

const FADE = { duration: 100 }

type DividerProps = { visible?: boolean; small?: boolean; color?: string }

/** A horizontal line that can fade out. It keeps its height while it is invisible. */
export function Divider({ visible = true, small = false, color = classicColors['light-grey-3'] }: DividerProps) {
  const opacity = useSwitchProgress(visible, FADE, { animateOnMount: true })
  const fadeStyle = useAnimatedStyle(() => ({ opacity: opacity.get() }))
  return <Animated.View style={[{ height: small ? 1 : 2, backgroundColor: color }, fadeStyle]} />
}
