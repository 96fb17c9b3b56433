import { type ReactNode, useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedProps, useSharedValue, withTiming } from 'react-native-reanimated'
import Svg, { Circle } from 'react-native-svg'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { StyledText } from '../controls/StyledText'

type CircleProgressBarProps = {
  percentage: number
  strokeWidth?: number
  size?: number
  color?: string
  /** Replaces the number in the middle. */
  children?: ReactNode
}

const AnimatedCircle = Animated.createAnimatedComponent(Circle)

/** A ring that fills clockwise from the top. `percentage` is from 0 to 100. */
export function CircleProgressBar({
  percentage,
  strokeWidth = scaledFontSize(6),
  size = scaledFontSize(50),
  color = classicColors.black,
  children,
}: CircleProgressBarProps) {
  const filled = useSharedValue(0)
  useEffect(() => {
    filled.set(withTiming(percentage, { duration: 500 }))
  }, [percentage, filled])
  const radius = (size - strokeWidth) / 2
  const circumference = 2 * Math.PI * radius
  const arc = useAnimatedProps(() => ({ strokeDashoffset: circumference * (1 - filled.get() / 100) }))
  const ring = { cx: size / 2, cy: size / 2, r: radius, strokeWidth, fill: 'none' }
  return (
    <View style={{ width: size, height: size }}>
      <Svg width={size} height={size} style={styles.fromTheTop}>
        <Circle {...ring} stroke={classicColors['light-grey']} />
        {percentage > 0 && (
          <AnimatedCircle
            {...ring}
            animatedProps={arc}
            stroke={color}
            strokeLinecap="round"
            strokeDasharray={circumference}
          />
        )}
      </Svg>
      <View style={styles.centre}>{children ?? <StyledText type="bigMedium">{percentage}</StyledText>}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  fromTheTop: { transform: [{ rotate: '-90deg' }] },
  centre: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
})
