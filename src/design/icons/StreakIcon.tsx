/*
 * Centres the flame glyph in a circle whose gradient runs from the upper right to the lower left.
 * `style` is applied last, so it can override the size and layout of the circle.
 */
import { LinearGradient } from 'expo-linear-gradient'
import type { StyleProp, ViewStyle } from 'react-native'
import { colors, gradients } from '../tokens'
import { Icon } from './Icon'

type StreakIconProps = { size?: number; iconSize?: number; style?: StyleProp<ViewStyle> }

/** A flame on a round yellow background. */
export function StreakIcon({ size = 32, iconSize, style }: StreakIconProps) {
  // Without `iconSize` the glyph does not scale evenly: it is 20 in circles up to 32, and 24 in
  // larger ones.
  return (
    <LinearGradient
      colors={[gradients.yellow.start, gradients.yellow.end]}
      start={{ x: 0.8, y: 0 }}
      end={{ x: 0.2, y: 1 }}
      style={[
        { width: size, height: size, borderRadius: size / 2, alignItems: 'center', justifyContent: 'center' },
        style,
      ]}
    >
      <Icon name="flame" size={iconSize ?? (size <= 32 ? 20 : 24)} color={colors.content.inverse} />
    </LinearGradient>
  )
}
