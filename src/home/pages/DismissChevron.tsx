import { StyleSheet } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { Icon } from '@/design/icons/Icon'
import { BottomFadeAction } from '@/design/layout/BottomFadeAction'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { colors } from '@/design/tokens'

const FADE_HEIGHT = 120

type Props = {
  /** The edge of the page that touches the home. */
  edge: 'top' | 'bottom'
  /** Opacity of the page's main view. 0 while another view is open. */
  mainOpacity: SharedValue<number>
  onPress: () => void
}

/** Button that returns to the home. Not rendered while another view is open, because that view would stay open. */
export function DismissChevron({ edge, mainOpacity, onPress }: Props) {
  const { t } = useLocalization()
  const style = useAnimatedStyle(() => {
    const opacity = 2 * mainOpacity.get() - 1
    return { opacity, display: opacity > 0 ? 'flex' : 'none' }
  })
  return (
    <Animated.View pointerEvents="box-none" style={[StyleSheet.absoluteFill, style]}>
      <BottomFadeAction position={edge} fadeHeight={FADE_HEIGHT}>
        <PressableFeedback aria-label={t('accessibility.close')} hitSlop={16} onPress={onPress}>
          <Icon name={edge === 'top' ? 'chevronDown' : 'chevronUp'} size={20} color={colors.content.secondary} />
        </PressableFeedback>
      </BottomFadeAction>
    </Animated.View>
  )
}
