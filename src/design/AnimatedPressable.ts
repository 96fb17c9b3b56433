/*
 * Makes the platform's `Pressable` accept animated styles and props from Reanimated.
 */
import Animated from 'react-native-reanimated'
import { Pressable } from '@/platform/Pressable'

export const AnimatedPressable = Animated.createAnimatedComponent(Pressable)
