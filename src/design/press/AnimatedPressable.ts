/*
 * Lets the app's own `Pressable` take animated styles from Reanimated.
 */
import Animated from 'react-native-reanimated'
import { Pressable } from '@/platform/touch/Pressable'

export const AnimatedPressable = Animated.createAnimatedComponent(Pressable)
