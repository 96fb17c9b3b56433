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
  const shownPercentage = useSharedValue(0)
  useEffect(() => {
    shownPercentage.set(withTiming(percentage, { duration: 500 }))
  }, [percentage, shownPercentage])
  const radius = (size - strokeWidth) / 2
  const circumference = 2 * Math.PI * radius
  const arcProps = useAnimatedProps(() => ({ strokeDashoffset: circumference * (1 - shownPercentage.get() / 100) }))
  const ringProps = { cx: size / 2, cy: size / 2, r: radius, strokeWidth, fill: 'none' }
  return (
    <View style={{ width: size, height: size }}>
      <Svg width={size} height={size} style={styles.fromTheTop}>
        <Circle {...ringProps} stroke={classicColors['light-grey']} />
        {percentage > 0 && (
          <AnimatedCircle
            {...ringProps}
            animatedProps={arcProps}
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
