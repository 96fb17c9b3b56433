/*
 * Animates a container between zero height and the measured height of its children. The inner view
 * is positioned absolutely, so it gets its natural height even while the container is closed, and
 * `onLayout` reports later changes too.
 */
import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { unreachableIf } from '@/platform/focus/unreachableIf'

/**
 * Opening takes 320 ms, with the fade waiting 320 - 160 = 160 ms so that both end together.
 * Closing starts both at once.
 */
const UNFOLD_MS = 320
const FADE_MS = 160

/** Expands and collapses its children. When expanding, it first makes space and then fades them in. */
export function Unfold({ open, children }: { open: boolean; children: ReactNode }) {
  const [height, setHeight] = useState(0)
  // Before the first layout the height is 0, so an open container stays hidden until there is a
  // size to grow to.
  const unfolded = open && height > 0
  return (
    <Animated.View
      {...unreachableIf(!open)}
      style={{
        width: '100%',
        overflow: 'hidden',
        height: unfolded ? height : 0,
        opacity: unfolded ? 1 : 0,
        transitionProperty: ['height', 'opacity'],
        transitionDuration: [UNFOLD_MS, FADE_MS],
        transitionDelay: [0, unfolded ? UNFOLD_MS - FADE_MS : 0],
        transitionTimingFunction: 'ease-in-out',
      }}
    >
      <View style={styles.content} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
        {children}
      </View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  content: { position: 'absolute', top: 0, left: 0, right: 0 },
})
