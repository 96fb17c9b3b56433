/*
 * Draws the pills of `BRIMO_PILL_SPECS` as absolutely positioned views in a box of the requested
 * width. One factor converts their artboard units to pixels, so the group keeps its proportions at
 * each width.
 */
import { View } from 'react-native'
import { BRIMO_CLUSTER_ASPECT, BRIMO_PILL_BBOX, BRIMO_PILL_SPECS, BRIMO_PILL_WIDTH } from './pillConstants'

/** Four still pills. They represent the tutor where it does not move. */
export function BrimoPills({ clusterWidth }: { clusterWidth: number }) {
  // A width of 146 gives 146 / 292 = 0.5. A pill 124 units high is then 62 pixels high, which is
  // also the height of the box.
  const scale = clusterWidth / BRIMO_PILL_BBOX.width
  return (
    <View style={{ width: clusterWidth, height: clusterWidth / BRIMO_CLUSTER_ASPECT, pointerEvents: 'none' }}>
      {BRIMO_PILL_SPECS.map(({ color, top, h, left }) => (
        <View
          key={left}
          style={{
            position: 'absolute',
            top: top * scale,
            left: left * scale,
            width: BRIMO_PILL_WIDTH * scale,
            height: h * scale,
            borderRadius: BRIMO_PILL_WIDTH * scale,
            backgroundColor: color,
          }}
        />
      ))}
    </View>
  )
}
