import type { ComponentProps } from 'react'
import { Pressable } from 'react-native'
import { triggerHaptic } from '@/platform/haptics'

/** Draws no feedback: the haptic comes as the finger goes down. */
export function PressInFeedback(props: Omit<ComponentProps<typeof Pressable>, 'onPressIn'>) {
  return <Pressable role="button" {...props} onPressIn={() => triggerHaptic('medium')} />
}
