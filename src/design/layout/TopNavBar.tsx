/*
 * Lays out a bar with a middle area and optional content at both sides. The middle fills the whole
 * bar and the sides are positioned on top of it, so a title stays centred in the bar whatever the
 * sides contain. `background` picks a bar colour together with a title colour that goes with it.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { AppText } from '../text/AppText'
import { colors, grid, primitive, spacing, tabletStyles } from '../tokens'

/**
 * Pairs each bar colour with the colour of a large title. Small titles don't use the second one:
 * they have a fixed secondary colour.
 */
const BACKGROUNDS = {
  default: { bar: colors.background.default, title: colors.content.primary },
  subtle: { bar: colors.background.subtle, title: colors.content.primary },
  inverse: { bar: colors.background.inverse, title: colors.content.inverse },
  blue: { bar: primitive.brand.blue, title: colors.content.inverse },
  history: { bar: colors.background.history, title: colors.content.inverse },
}

export type TopNavBarProps = {
  left?: ReactNode
  /**
   * Shown only if there is no title; an empty title counts as none. It gets no padding for the
   * sides, so wide content can reach under the buttons.
   */
  center?: ReactNode
  right?: ReactNode
  /** Replaces `center`. */
  title?: string
  /**
   * Also decides the colour: a large title follows `background`, a small one doesn't.
   */
  titleSize?: 'large' | 'small'
  background?: keyof typeof BACKGROUNDS
  style?: StyleProp<ViewStyle>
}

/** The navigation bar at the top of a screen. The screen must place it below the status bar. */
export function TopNavBar({
  left,
  center,
  right,
  title,
  titleSize = 'large',
  background = 'subtle',
  style,
}: TopNavBarProps) {
  const look = BACKGROUNDS[background]
  // One side is enough to pad the title at both ends. Padding only the side with the button would
  // move the title off centre.
  const hasSides = Boolean(left || right)
  return (
    // The bar can cover other content, which must get the taps beside the buttons.
    <View pointerEvents="box-none" style={[styles.bar, { backgroundColor: look.bar }, style]}>
      <View pointerEvents="box-none" style={[tabletStyles.contentColumn, styles.column]}>
        <View style={[styles.center, title && hasSides ? styles.betweenSides : null]}>
          {title ? (
            <AppText
              role="heading"
              numberOfLines={1}
              adjustsFontSizeToFit
              minimumFontScale={0.6}
              variant={titleSize === 'large' ? 'headingL' : 'headingXs'}
              style={titleSize === 'large' ? [styles.largeTitle, { color: look.title }] : styles.smallTitle}
            >
              {title}
            </AppText>
          ) : (
            center
          )}
        </View>
        {left && <View style={[styles.side, styles.left]}>{left}</View>}
        {right && <View style={[styles.side, styles.right]}>{right}</View>}
      </View>
    </View>
  )
}

/**
 * `center` and `side` are both absolute, so neither affects the other's size. The sides come later
 * in the render order and therefore lie above the middle area.
 */
const styles = StyleSheet.create({
  bar: { width: '100%', height: spacing[64] },
  column: { height: '100%' },
  center: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'box-none',
  },
  // Keeps a long title away from the buttons.
  betweenSides: { paddingHorizontal: grid.margin + spacing[48] + spacing[8] },
  largeTitle: { letterSpacing: -0.48, textAlign: 'center' },
  smallTitle: { color: colors.content.secondary, textAlign: 'center' },
  side: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: grid.gutter,
  },
  left: { left: grid.margin },
  right: { right: grid.margin },
})
