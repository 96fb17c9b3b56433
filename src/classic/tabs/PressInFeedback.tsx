import type { ComponentProps } from 'react'
import { Pressable } from 'react-native'
import { triggerHaptic } from '@/platform/touch/haptics'

/** Gives haptic feedback as soon as the finger touches it, and no visual feedback. */
export function PressInFeedback(props: Omit<ComponentProps<typeof Pressable>, 'onPressIn'>) {
  return <Pressable role="button" {...props} onPressIn={() => triggerHaptic('medium')} />
}
