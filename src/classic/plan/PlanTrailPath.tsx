import { StyleSheet } from 'react-native'
import Svg, { Path } from 'react-native-svg'

/** A dashed curve from the top left to the bottom right or, with `mirror`, from the top right to the bottom left. */
export function PlanTrailPath({ color = '#676767', mirror }: { color?: string; mirror: boolean }) {
  return (
    <Svg width={121} height={49} viewBox="0 0 121 49" fill="none" style={mirror && styles.mirrored}>
      <Path d="M1 1C1 34 120 15 120 48" stroke={color} strokeWidth={0.84} strokeDasharray="1.67 1.67" />
    </Svg>
  )
}

const styles = StyleSheet.create({ mirrored: { transform: [{ scaleY: -1 }] } })
