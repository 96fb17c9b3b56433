import type { ReactNode } from 'react'
import { Platform, type StyleProp, type ViewStyle } from 'react-native'
import { GestureDetector, useTapGesture } from 'react-native-gesture-handler'
import Animated, { type AnimatedStyle, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { isSecondTap } from '@/platform/touch/doubleTap'
import { triggerHaptic } from '@/platform/touch/haptics'
import { TouchMargin } from '@/platform/touch/TouchMargin'

const PRESS_OPACITY = 0.85
const ANIMATION_MS = 80

type Props = {
  onPress: () => void
  disabled?: boolean
  style?: StyleProp<AnimatedStyle<ViewStyle>>
  hitSlop?: number
  'aria-label'?: string
  children?: ReactNode
}

/**
 * Lets TalkBack activate a view that only has a gesture. VoiceOver uses `onAccessibilityTap` instead, and would
 * announce this as an additional action.
 */
const TALKBACK_ACTIONS = Platform.OS === 'android' ? [{ name: 'activate' }] : undefined

/**
 * When a sheet closes in the browser, it gives a button without a tab index the index -1, and the Tab key would then
 * skip the button.
 */
const TAB_INDEX = Platform.OS === 'web' ? 0 : undefined

/**
 * A button for surfaces that can be dragged. Its tap is a gesture, so a drag cancels it. A normal pressable would
 * also fire then.
 */
export function GesturePressable({ onPress, disabled = false, style, hitSlop = 0, children, ...props }: Props) {
  const pressed = useSharedValue(false)
  const press = () => {
    if (isSecondTap()) return
    triggerHaptic('medium')
    onPress()
  }
  const pressByScreenReader = disabled ? undefined : press
  const tap = useTapGesture({
    enabled: !disabled,
    hitSlop,
    onBegin: () => pressed.set(true),
    onActivate: () => scheduleOnRN(press),
    onFinalize: () => pressed.set(false),
  })
  const pressStyle = useAnimatedStyle(() => ({
    opacity: withTiming(pressed.get() ? PRESS_OPACITY : 1, { duration: ANIMATION_MS }),
  }))
  return (
    <GestureDetector gesture={tap}>
      <Animated.View
        accessible
        role="button"
        tabIndex={TAB_INDEX}
        aria-disabled={disabled}
        accessibilityActions={TALKBACK_ACTIONS}
        onAccessibilityAction={pressByScreenReader}
        onAccessibilityTap={pressByScreenReader}
        {...props}
        style={[pressStyle, style]}
      >
        {children}
        <TouchMargin size={hitSlop} />
      </Animated.View>
    </GestureDetector>
  )
}
