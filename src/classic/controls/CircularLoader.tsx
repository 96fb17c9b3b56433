/*
 * Draws a ring segment with SVG and lets `Spin` turn it. The optional grey track sits behind it,
 * outside `Spin`, and stands still.
 */
import { StyleSheet, View } from 'react-native'
import Svg, { Circle } from 'react-native-svg'
import { Spin } from '@/design/loading/Spin'
import { classicColors } from './colors'

const TURN_DURATION = 1500

const VARIANTS = {
  tiny: { size: 14, strokeWidth: 1.5 },
  small: { size: 20, strokeWidth: 3 },
  large: { size: 50, strokeWidth: 6 },
}

type CircularLoaderProps = {
  variant?: keyof typeof VARIANTS
  color?: string
  /** Draws a quarter of the ring over a grey track, instead of three quarters without a track. */
  showTrack?: boolean
  rounded?: boolean
}

export function CircularLoader({
  variant = 'small',
  color = '#FFF',
  showTrack = false,
  rounded = false,
}: CircularLoaderProps) {
  const { size, strokeWidth } = VARIANTS[variant]
  // A stroke is centered on its path, so half of it lies outside the radius. For `small`, (20 - 3)
  // / 2 = 8.5, and 8.5 + 1.5 reaches the edge at 10 without being clipped.
  const radius = (size - strokeWidth) / 2
  // Dash lengths are measured along the path. For `large`, the radius is 22 and the circumference
  // about 138, so three quarters are a dash of about 104. The gap is a whole circumference, so no
  // second dash appears.
  const circumference = 2 * Math.PI * radius
  const ringProps = { cx: size / 2, cy: size / 2, r: radius, fill: 'none', strokeWidth }
  return (
    <View style={{ width: size, height: size }}>
      {showTrack && (
        <Svg width={size} height={size} style={StyleSheet.absoluteFill}>
          <Circle {...ringProps} stroke={classicColors['light-grey-3']} />
        </Svg>
      )}
      <Spin size={size} duration={TURN_DURATION}>
        <Svg width={size} height={size}>
          <Circle
            {...ringProps}
            stroke={color}
            strokeLinecap={rounded ? 'round' : 'butt'}
            strokeDasharray={[(showTrack ? 0.25 : 0.75) * circumference, circumference]}
          />
        </Svg>
      </Spin>
    </View>
  )
}
