import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'

const UNFOLD_MS = 320
const FADE_MS = 160

/** Makes room for its content first and then shows it; hides it while it closes the room. */
export function Unfold({ open, children }: { open: boolean; children: ReactNode }) {
  const [height, setHeight] = useState(0)
  const unfolded = open && height > 0
  return (
    <Animated.View
      aria-hidden={!open}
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
      <View style={styles.content} onLayout={(event) => setHeight(event.nativeEvent.layout.height)}>
        {children}
      </View>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  content: { position: 'absolute', top: 0, left: 0, right: 0 },
})
