/*
 * Shows the localized hint above a curved arrow, fading in. The whole block is positioned
 * absolutely from the middle of its parent, up and to the left.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import Svg, { Path } from 'react-native-svg'
import { useLocalization } from '@/core/texts/useLocalization'
import { classicColors } from '../colors'
import { StyledText } from '../StyledText'

const MARGIN = 8

/** A text with an arrow that points to the middle of the talk button. */
export function HoldToSpeakHint() {
  const { t } = useLocalization()
  // The block's right edge is at its parent's middle. With the parent centered in a window 390
  // wide, 195 remain to the left, and the text may use 187; longer texts shrink to fit one line.
  const { width } = useWindowDimensions()
  return (
    <Animated.View entering={FadeIn} style={styles.place}>
      <StyledText
        type="smallBold"
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.text, { maxWidth: width / 2 - MARGIN }]}
      >
        {t('speak.conversation.holdToSpeak')}
      </StyledText>
      <View style={styles.arrow}>
        <Svg width={75} height={75} viewBox="0 0 75 75" fill="none">
          <Path
            d="M12 2C4 16 10 28 32 34M22 24L33 34L20 41"
            stroke={classicColors.black}
            strokeWidth={3}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        </Svg>
      </View>
    </Animated.View>
  )
}

/**
 * `pointerEvents` is none because the block overlaps the button, which must still receive the
 * press.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', right: '50%', bottom: '50%', alignItems: 'flex-end', pointerEvents: 'none' },
  text: { marginBottom: 5 },
  arrow: { width: 75, height: 75 },
})
