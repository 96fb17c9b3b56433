import { StyleSheet, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import { dragAreaStyle } from '@/platform/dragAreaStyle'
import { Pressable } from '@/platform/Pressable'
import type { TurnHandle } from '../BrimoConversationFooter'

/**
 * Makes the whole footer respond to a handle's gesture or press. It stays mounted when the handles change, so that it
 * keeps the focus.
 */
export function FooterSurface({ handle: { label, gesture, onPress } }: { handle: TurnHandle }) {
  if (!gesture) return <Pressable role="button" aria-label={label} onPress={onPress} style={StyleSheet.absoluteFill} />
  return (
    // In browsers, a gesture that is added later has no effect. The `key` mounts a new detector.
    <GestureDetector key={'handlerTags' in gesture ? 'several' : 'one'} gesture={gesture}>
      <View accessible role="button" aria-label={label} style={[StyleSheet.absoluteFill, dragAreaStyle]} />
    </GestureDetector>
  )
}
