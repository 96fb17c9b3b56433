import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { Easing, FadeInDown, FadeOutUp } from 'react-native-reanimated'
import { useIsLowWindow } from '@/design/layout/useIsLowWindow'
import { AppText } from '@/design/text/AppText'
import { fittingVariant } from '@/design/text/fittingVariant'
import { useLongWordStyle } from '@/design/text/useLongWordStyle'
import { colors, grid, spacing } from '@/design/tokens'
import { typeScale, useTextScale } from '@/design/type'

const TEXT_TRANSITION_MS = 220

/** Animations for a title that replaces another one. The easings keep the two from overlapping. */
export const textChangeAnimation = {
  entering: FadeInDown.duration(TEXT_TRANSITION_MS).easing(Easing.quad),
  exiting: FadeOutUp.duration(TEXT_TRANSITION_MS).easing(Easing.bezier(0.25, 1, 0.5, 1)),
}

/** Height of everything else on the idle home: the tutor, the button, the dots and the footer. */
const OTHER_CONTENT_HEIGHT = 510

/** A small line of text above a large title. The title shrinks if it doesn't fit. */
export function TitleBlock({ meta, title }: { meta: string; title: string }) {
  const { width, height } = useWindowDimensions()
  const availableSpace = { width: width - 2 * grid.margin, height: height - OTHER_CONTENT_HEIGHT }
  const isLow = useIsLowWindow()
  const variant = fittingVariant(title, availableSpace, ['headingXl', 'headingL', 'headingM'], useTextScale())
  const titleStyle = useLongWordStyle(title, typeScale[variant], 2 * grid.margin)
  return (
    <View style={[styles.block, !isLow && styles.belowTutor]}>
      <AppText variant="bodyLabelM" style={styles.meta}>
        {meta}
      </AppText>
      <AppText role="heading" style={[titleStyle, styles.title]}>
        {title}
      </AppText>
    </View>
  )
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: spacing[8], paddingHorizontal: grid.margin },
  belowTutor: { paddingTop: spacing[16] },
  meta: { color: colors.content.secondary, lineHeight: typeScale.bodyTextM.lineHeight, textAlign: 'center' },
  title: { color: colors.content.primary, textAlign: 'center' },
})
