import { StyleSheet, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import { dragAreaStyle } from '@/platform/dragAreaStyle'
import { Pressable } from '@/platform/Pressable'
import type { TurnHandle } from '../turnHandles'

/** Lets the whole band act for a handle. It outlives the handles, and so keeps the focus while they come and go. */
export function FooterSurface({ handle: { label, gesture, onPress } }: { handle: TurnHandle }) {
  if (!gesture) return <Pressable role="button" aria-label={label} onPress={onPress} style={StyleSheet.absoluteFill} />
  return (
    // A browser's detector never hears gestures that join the first one later.
    <GestureDetector key={'handlerTags' in gesture ? 'several' : 'one'} gesture={gesture}>
      <View accessible role="button" aria-label={label} style={[StyleSheet.absoluteFill, dragAreaStyle]} />
    </GestureDetector>
  )
}
