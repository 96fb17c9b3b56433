/*
 * Draws an open ring as a single SVG dash and lets `Spin` rotate it, one turn in 1200 ms.
 */
import Svg, { Circle } from 'react-native-svg'
import { colors } from '../tokens'
import { Spin } from './Spin'

const TURN_DURATION = 1200

type CircularLoaderProps = { size?: number; strokeWidth?: number; color?: string }

/** A loading spinner. */
export function CircularLoader({
  size = 14,
  strokeWidth = 1.5,
  color = colors.content.secondary,
}: CircularLoaderProps) {
  const radius = (size - strokeWidth) / 2
  // With the defaults, the radius is 6.25 and the circumference about 39.3, so the dash is about
  // 29.5 long. The gap is a full circumference, so no second dash begins.
  const circumference = 2 * Math.PI * radius
  return (
    <Spin size={size} duration={TURN_DURATION}>
      <Svg width={size} height={size}>
        <Circle
          cx={size / 2}
          cy={size / 2}
          r={radius}
          fill="none"
          stroke={color}
          strokeWidth={strokeWidth}
          strokeLinecap="round"
          strokeDasharray={[0.75 * circumference, circumference]}
        />
      </Svg>
    </Spin>
  )
}
