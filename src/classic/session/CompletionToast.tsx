import Ionicons from '@expo/vector-icons/Ionicons'
import { StyleSheet } from 'react-native'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { StyledText } from '../controls/StyledText'
import { applyAlphaToColor } from '../controls/shades'

export function CompletionToast({ children }: { children: string }) {
  return (
    <Animated.View role="status" entering={FadeIn} exiting={FadeOut} style={styles.pill}>
      <Ionicons name="checkmark-circle" size={scaledFontSize(17)} color={classicColors.green} />
      <StyledText type="smallBold" color="green">
        {children}
      </StyledText>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    bottom: 64,
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 20,
    paddingVertical: 10,
    borderRadius: 9999,
    backgroundColor: applyAlphaToColor(classicColors.green, 0.12),
    pointerEvents: 'none',
  },
})
