/*
 * Lays out a heading in a row between two side areas, and provides the back button that fits into
 * one of them. The sides and the button share the same icon size and padding, so the room kept at
 * a side matches the button.
 */
import type { ComponentProps, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { scaledFontSize, type TextType } from './fonts'
import { Ionicons } from './icons/Ionicons'
import { StyledText } from './StyledText'
import { useBackOrHome } from './useBackOrHome'

type PageTitleProps = ComponentProps<typeof View> & {
  children: ReactNode
  type?: TextType
  left?: ReactNode
  right?: ReactNode
}

/** A title between two optional controls. Both sides grow equally, so the title stays centered. */
export function PageTitle({ children, type = 'pageHeading', left, right, style, ...props }: PageTitleProps) {
  return (
    <View {...props} style={[styles.row, style]}>
      <View style={styles.left}>{left}</View>
      <StyledText role="heading" type={type} adjustsFontSizeToFit style={styles.title}>
        {children}
      </StyledText>
      <View style={styles.right}>{right}</View>
    </View>
  )
}

/**
 * Meant for a side of `PageTitle`. Where it leads is decided by `useBackOrHome`, so it takes no
 * props.
 */
export function BackButton() {
  const { t } = useLocalization()
  const goBack = useBackOrHome()
  return (
    <PressableFeedback aria-label={t('common.back')} onPress={goBack} style={styles.back}>
      <Ionicons name="chevron-back" size={BACK_ICON_SIZE} />
    </PressableFeedback>
  )
}

/**
 * Computed once when the module loads. `BackButton` stands above it but reads it while rendering,
 * when it is already set.
 */
const BACK_ICON_SIZE = scaledFontSize(30)
/**
 * Counts toward the minimum width of a side as well as the button's own padding, so change it here
 * and not in `styles.back`.
 */
const BACK_PADDING = 8
/** Each side keeps room for a button, because phones would let a long title take all space. */
const side = { flex: 1, minWidth: BACK_ICON_SIZE + BACK_PADDING }

/**
 * The title may shrink below its text width, so a long one gives way to the sides instead of
 * pushing them out.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  left: { ...side, alignItems: 'flex-start' },
  title: { flexShrink: 1, minWidth: 0, textAlign: 'center' },
  right: { ...side, alignItems: 'flex-end' },
  back: { paddingRight: BACK_PADDING },
})
