import { StyleSheet } from 'react-native'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { classicColors } from '../controls/colors'
import { StyledText } from '../controls/StyledText'
import { applyAlphaToColor } from '../controls/shades'

export function ConnectingToast() {
  const { t } = useLocalization()
  return (
    <Animated.View role="status" entering={FadeIn} exiting={FadeOut} style={styles.pill}>
      <StyledText type="small" color="dark-grey">
        {t('speak.connection.connecting')}
      </StyledText>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    bottom: 64,
    alignSelf: 'center',
    paddingHorizontal: 20,
    paddingVertical: 10,
    borderRadius: 9999,
    backgroundColor: applyAlphaToColor(classicColors.grey, 0.15),
    pointerEvents: 'none',
  },
})
