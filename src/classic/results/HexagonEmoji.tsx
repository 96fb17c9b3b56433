/*
 * Draws an emoji in the middle of a rounded hexagon. The SVG lies behind it and takes no part in
 * the layout, so the emoji is centred in the whole badge.
 */
import { StyleSheet, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { StyledText } from '../controls/StyledText'

const SIZE = scaledFontSize(100)

export function HexagonEmoji({ emoji, color = classicColors['light-grey'] }: { emoji: string; color?: string }) {
  // The stroke reaches 10 units past the path, so the top point at 12 is painted up to 2 and stays
  // inside the view box.
  return (
    <View style={styles.badge}>
      <Svg width={SIZE} height={SIZE} viewBox="0 0 100 100" style={StyleSheet.absoluteFill}>
        {/* The stroke rounds the corners. */}
        <Path d="M50 12L83 31V69L50 88L17 69V31Z" fill={color} stroke={color} strokeWidth={20} strokeLinejoin="round" />
      </Svg>
      <StyledText type="huge">{emoji}</StyledText>
    </View>
  )
}

const styles = StyleSheet.create({
  badge: { width: SIZE, height: SIZE, alignItems: 'center', justifyContent: 'center' },
})
