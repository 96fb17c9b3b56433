/*
 * Draws the level in a progress circle: at a fixed size on phones, and on tablets at a size
 * measured from the surrounding view after layout.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { getLevelProgress } from '@/core/constants'
import { ProgressCircle } from '@/design/indicators/ProgressCircle'
import { isTablet } from '@/design/type'

const DIAMETER = 260
const MAX_DIAMETER = 440
const MARGIN = 24

/** On tablets, the ring fills the available space. */
export function LevelRing({ level }: { level: number }) {
  const [diameter, setDiameter] = useState(DIAMETER)
  return (
    <View
      style={[styles.hero, isTablet && styles.tablet]}
      onLayout={({ nativeEvent: { layout } }) => isTablet && setDiameter(ringDiameter(layout) ?? diameter)}
    >
      <ProgressCircle value={level} progress={getLevelProgress(level)} diameter={diameter} />
    </View>
  )
}

function ringDiameter({ width, height }: { width: number; height: number }) {
  if (width <= 0 || height <= 0) return undefined
  // Leaves a margin, then keeps the result between both limits. An area of 700 by 400 gives 400 -
  // 24 = 376; 700 by 600 gives 576, cut to 440; 300 by 200 gives 176, raised to 260.
  return Math.max(DIAMETER, Math.min(MAX_DIAMETER, Math.floor(Math.min(width, height) - MARGIN)))
}

const styles = StyleSheet.create({
  hero: { alignItems: 'center', justifyContent: 'center' },
  tablet: { flex: 1, minHeight: DIAMETER },
})
