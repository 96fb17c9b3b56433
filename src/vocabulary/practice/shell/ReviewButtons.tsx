/*
 * Draws a row with two buttons that call `rateCard` on the deck through its ref, so the parent
 * owns the deck and this component keeps no state. Rating goes by direction: "up" stands for
 * mastered and "down" for still learning. On a narrow window, gaps and paddings shrink to leave
 * room for the labels.
 */
import type { RefObject } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLocalization } from '@/core/texts/useLocalization'
import { Icon, type IconName } from '@/design/icons/Icon'
import { useIsNarrowWindow } from '@/design/layout/useIsLowWindow'
import { Button } from '@/design/press/Button'
import { colors, spacing, tabletStyles } from '@/design/tokens'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import type { FlipCardCarouselHandle } from '../cards/FlipCardCarousel'

type Props = { deck: RefObject<FlipCardCarouselHandle | null>; hidden: boolean }

/** Two buttons that rate the front card, as an alternative to swiping it. */
export function ReviewButtons({ deck, hidden }: Props) {
  const { t } = useLocalization()
  const { bottom } = useSafeAreaInsets()
  const isNarrow = useIsNarrowWindow()
  // The two buttons differ in icon, label and direction alone. A press while the ref is null does
  // nothing.
  const renderButton = (icon: IconName, label: string, direction: 'up' | 'down') => (
    <Button
      size="large"
      variant="blue500"
      icon={<Icon name={icon} size={20} color={colors.content.inverse} />}
      onPress={() => deck.current?.rateCard(direction)}
      containerStyle={styles.button}
      style={[styles.surface, isNarrow && styles.narrowSurface]}
    >
      {label}
    </Button>
  )
  // The row stays mounted while hidden and gets extra props from `unreachableIf`. In the style
  // list later entries win, so `narrowRow` replaces the gap and padding of `row`.
  return (
    <View
      {...unreachableIf(hidden)}
      style={[
        styles.row,
        isNarrow && styles.narrowRow,
        tabletStyles.contentColumn,
        { paddingBottom: bottom + spacing[24] },
      ]}
    >
      {renderButton('refresh', t('new.practice.learning'), 'down')}
      {renderButton('check', t('new.practice.mastered'), 'up')}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: spacing[24], paddingHorizontal: spacing[24] },
  button: { flex: 1 },
  // Less padding than usual, because each button has only half the width.
  surface: { paddingHorizontal: spacing[16] },
  narrowRow: { gap: spacing[8], paddingHorizontal: spacing[16] },
  narrowSurface: { paddingHorizontal: spacing[8] },
})
