import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { AppText } from '@/design/AppText'
import { colors, grid, spacing } from '@/design/tokens'
import { TEXT_SCALE, typeScale } from '@/design/type'
import { useIsLowWindow } from '@/design/useIsLowWindow'

/** How long the stage's texts take to change; the old one leaves while the new one comes. */
export const TEXT_TRANSITION_MS = 220

/** A letter's average width as a part of its size, with what a line leaves free at its end. */
const LETTER_WIDTH = 0.55

/** A small line over a large one. */
export function TitleBlock({ meta, title }: { meta: string; title: string }) {
  const variant = useTitleVariant(title)
  const isLow = useIsLowWindow()
  return (
    <View style={[styles.block, !isLow && styles.belowTutor]}>
      <AppText variant="bodyLabelM" style={styles.meta}>
        {meta}
      </AppText>
      <AppText variant={variant} role="heading" style={styles.title}>
        {title}
      </AppText>
    </View>
  )
}

/** What the idle home needs beside the title: the tutor, the button, the dots and the footer. */
const OTHERS = 510

/** The largest in which the title leaves room for the button below. */
function useTitleVariant(title: string) {
  const { width, height } = useWindowDimensions()
  const fits = (variant: 'headingXl' | 'headingL') => {
    const { fontSize, lineHeight } = typeScale[variant]
    const length = title.length * LETTER_WIDTH * fontSize * TEXT_SCALE
    return Math.ceil(length / (width - 2 * grid.margin)) * lineHeight * TEXT_SCALE <= height - OTHERS
  }
  if (fits('headingXl')) return 'headingXl'
  return fits('headingL') ? 'headingL' : 'headingM'
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: spacing[8], paddingHorizontal: grid.margin },
  belowTutor: { paddingTop: spacing[16] },
  meta: { color: colors.content.secondary, lineHeight: typeScale.bodyTextM.lineHeight },
  title: { color: colors.content.primary, textAlign: 'center' },
})
