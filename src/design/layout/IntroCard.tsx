import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { AppText } from '../text/AppText'
import { colors, elevation, radius, spacing, textStyles } from '../tokens'
import { isTablet, type TextVariant } from '../type'
import { useIsLowWindow, useIsVeryLowWindow } from './useIsLowWindow'

type Align = 'center' | 'left'

type IntroCardProps = {
  illustration?: ReactNode
  title?: string
  /** A smaller size for a long title. Very low windows have sizes of their own. */
  titleVariant?: TextVariant
  description?: string
  /** Shown above the title, such as a category. */
  subtitle?: string
  footer?: ReactNode
  /** Spreads the content over the card's height. */
  spreadContent?: boolean
  align?: Align
  elevated?: boolean
  fillParent?: boolean
  style?: StyleProp<ViewStyle>
}

/** The large white card that introduces a lesson, a roleplay, a goal or an objective. */
export function IntroCard({
  illustration,
  title,
  titleVariant,
  description,
  subtitle,
  footer,
  spreadContent = false,
  align = 'center',
  elevated = true,
  fillParent = true,
  style,
}: IntroCardProps) {
  const textsAtBottom = spreadContent && !footer
  const stackStyle = textsAtBottom ? styles.textsAtBottom : styles.stacked
  const isLowWindow = useIsLowWindow()
  return (
    <View
      style={[
        styles.card,
        { alignItems: align === 'left' ? 'flex-start' : 'center' },
        fillParent && styles.fill,
        elevated && elevation.default,
        footer ? styles.withFooter : stackStyle,
        isLowWindow && (textsAtBottom ? styles.textsAtBottomOfLowWindow : styles.lowWindow),
        spreadContent && !textsAtBottom && styles.spread,
        style,
      ]}
    >
      {textsAtBottom ? <View style={styles.illustrationArea}>{illustration}</View> : illustration}
      <IntroTexts {...{ title, titleVariant, description, subtitle, align }} />
      {footer && <View style={styles.fullWidth}>{footer}</View>}
    </View>
  )
}

/** Titles with more letters than this need three lines in a low window. */
const LONG_TITLE = 22

type IntroTextsProps = Pick<IntroCardProps, 'title' | 'titleVariant' | 'description' | 'subtitle'> & { align: Align }

function IntroTexts({ title = '', titleVariant, description, subtitle, align }: IntroTextsProps) {
  const isVeryLowWindow = useIsVeryLowWindow()
  const variant = titleVariant ?? (align === 'left' ? 'headingL' : 'headingXl')
  const lowWindowVariant = title.length > LONG_TITLE ? 'headingM' : 'headingL'
  const alignment = { textAlign: align }
  return (
    <View style={[styles.fullWidth, { gap: subtitle ? 4 : 12 }]}>
      {subtitle && (
        <AppText variant="bodyTextL" style={[textStyles.secondary, alignment]}>
          {subtitle}
        </AppText>
      )}
      <AppText
        role="heading"
        adjustsFontSizeToFit
        variant={isVeryLowWindow ? lowWindowVariant : variant}
        style={[textStyles.primary, alignment]}
      >
        {title}
      </AppText>
      {description && (
        <AppText variant="bodyTextL" style={[textStyles.secondary, alignment]}>
          {description}
        </AppText>
      )}
    </View>
  )
}

/** Padding at the sides of the texts if `spreadContent` is set and there is no footer. */
export const CARD_TEXT_PADDING = spacing[isTablet ? 40 : 24]

const styles = StyleSheet.create({
  card: { width: '100%', backgroundColor: colors.surfaces.default, borderRadius: radius.large },
  fill: { flex: 1 },
  fullWidth: { width: '100%' },
  stacked: { paddingVertical: spacing[64], paddingHorizontal: spacing[40], gap: spacing[40] },
  textsAtBottom: { paddingBottom: spacing[64], paddingHorizontal: CARD_TEXT_PADDING },
  illustrationArea: { flex: 1, justifyContent: 'center' },
  withFooter: {
    paddingTop: spacing[64],
    paddingBottom: spacing[32],
    paddingHorizontal: spacing[32],
    gap: spacing[40],
  },
  // Set both paddings separately: `paddingVertical` would not override the paddings of `withFooter`.
  lowWindow: { paddingTop: spacing[24], paddingBottom: spacing[24], paddingHorizontal: spacing[24], gap: spacing[16] },
  textsAtBottomOfLowWindow: { paddingBottom: spacing[24] },
  spread: { justifyContent: 'space-between', gap: spacing[16] },
})
