/*
 * Draws the top bar of the home in three layers: a curved background, a label that fills the bar
 * and reacts to taps, and a row with two pills in front. The vertical positions come from
 * `homeNavBarHeight`, so the bar's height, the label and the pills all follow from the same top
 * inset. The caller supplies the contents of the pills and their animated style, while the label
 * and the arc stay outside that animation.
 */
import type { ReactElement } from 'react'
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native'
import Animated, { type AnimatedStyle } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLocalization } from '@/core/texts/useLocalization'
import { Icon } from '@/design/icons/Icon'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { AppText } from '@/design/text/AppText'
import { colors, grid, radius, spacing, tabletStyles } from '@/design/tokens'
import { useTabletScale, useTabletScaleHeight } from '@/design/type'
import { clippedStyle } from '@/platform/drawing/clippedStyle'
import { FOOTER_CURVE_DIAMETER_RATIO } from '@/stage/conversation/footerMetrics'
import {
  NAV_PILL_HEIGHT,
  NAV_PILL_ROW_PADDING,
  navExpandLabelTop,
  navPillRowTop,
  useHomeNavBarHeight,
} from './homeNavBarHeight'

export type HomeNavPill = {
  label: string
  /** For screen readers, which would otherwise read only a number or "L3". */
  accessibilityLabel?: string
  /**
   * Shown in a round 32 by 32 box that cuts off whatever extends beyond it.
   */
  icon: ReactElement
  onPress: () => void
}

type Props = {
  leftPill: HomeNavPill
  rightPill: HomeNavPill
  onExpandPress: () => void
  /**
   * Applied to a wrapper around each pill and not to the pill itself, whose own `transform` holds
   * the tablet scale. On the same view, one transform would replace the other.
   */
  pillsAnimatedStyle: StyleProp<AnimatedStyle<ViewStyle>>
}

/** The top bar of the idle home, with the level, the streak and the button that opens the progress page. */
export function HomeNavBar({ leftPill, rightPill, onExpandPress, pillsAnimatedStyle }: Props) {
  const { top } = useSafeAreaInsets()
  const height = useHomeNavBarHeight()
  // The order of the children matters. The label fills the bar and comes before the pills, so the
  // pills lie in front and get their own taps. The row around them is `box-none`, which lets a tap
  // between the pills fall through to the label.
  return (
    <View pointerEvents="box-none" style={[styles.bar, { height }]}>
      <Arc height={height} />
      <ProgressLabel onPress={onExpandPress} />
      <View
        pointerEvents="box-none"
        style={[tabletStyles.contentColumn, styles.pills, { marginTop: navPillRowTop(top) }]}
      >
        <Animated.View style={pillsAnimatedStyle}>
          <Pill pill={leftPill} side="left" />
        </Animated.View>
        <Animated.View style={pillsAnimatedStyle}>
          <Pill pill={rightPill} side="right" />
        </Animated.View>
      </View>
    </View>
  )
}

/** The lowest part of a large circle, like the arc of the footer. */
function Arc({ height }: { height: number }) {
  const { width } = useWindowDimensions()
  // The diameter depends on the window's width, so the curve keeps its shape on every screen.
  const diameter = width * FOOTER_CURVE_DIAMETER_RATIO
  const circle = { width: diameter, height: diameter, borderRadius: diameter / 2 }
  // Centres the circle horizontally and puts its lowest point on the lower edge of the bar. With a
  // diameter of 1000, a window 400 wide and a bar 150 high, `left` is -300 and `top` is -850. The
  // rest of the circle lies outside the bar.
  return <View style={[styles.arc, circle, { left: (width - diameter) / 2, top: height - diameter }]} />
}

/** Space that the label leaves on each side, where it would touch a pill. */
const PILL_SPACE = grid.margin + 96

/** Covers the whole bar, so a tap anywhere except on the pills opens the progress page. */
function ProgressLabel({ onPress }: { onPress: () => void }) {
  const { t } = useLocalization()
  const { top } = useSafeAreaInsets()
  const { width } = useWindowDimensions()
  // Padding moves the text down without making the touch area smaller, because the view itself
  // still fills the bar.
  const paddingTop = navExpandLabelTop(top, useTabletScaleHeight())
  return (
    <PressableFeedback onPress={onPress} style={[StyleSheet.absoluteFill, styles.label, { paddingTop }]}>
      <AppText
        variant="bodyLabelM"
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.labelText, { maxWidth: width - 2 * PILL_SPACE }]}
      >
        {t('new.home.myProgress')}
      </AppText>
      <Icon name="chevronDown" size={16} color={colors.content.accent} />
    </PressableFeedback>
  )
}

/** Larger on tablets. It scales from its outer edge, so the margin stays the same. */
function Pill({ pill, side }: { pill: HomeNavPill; side: 'left' | 'right' }) {
  const scale = useTabletScale()
  // The scale is a transform and doesn't change the layout, so the row still reserves the unscaled
  // size. A left pill therefore grows to the right and a right pill to the left, both towards the
  // label.
  return (
    <PressableFeedback
      onPress={pill.onPress}
      aria-label={pill.accessibilityLabel}
      style={[styles.pill, PILL_SIDES[side], { transform: [{ scale }], transformOrigin: side }]}
    >
      <View style={styles.pillIcon}>{pill.icon}</View>
      <AppText variant="bodyTextM" numberOfLines={1} style={styles.pillText}>
        {pill.label}
      </AppText>
    </PressableFeedback>
  )
}

/**
 * Mirrored, so that the icon is at the outer edge on both sides. The smaller padding is beside the
 * icon and the larger one beside the text.
 */
const PILL_SIDES = {
  left: { flexDirection: 'row', paddingLeft: spacing[8], paddingRight: spacing[16] },
  right: { flexDirection: 'row-reverse', paddingRight: spacing[8], paddingLeft: spacing[16] },
} as const

/**
 * The arc ignores touches, as it is only a background. `minWidth` keeps a pill with a short label,
 * such as a single digit, from shrinking around its text.
 */
const styles = StyleSheet.create({
  bar: { width: '100%', ...clippedStyle },
  arc: { position: 'absolute', backgroundColor: colors.background.subtle, pointerEvents: 'none' },
  label: { alignItems: 'center', gap: spacing[8] },
  labelText: { color: colors.content.accent },
  pills: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: grid.margin,
    paddingTop: NAV_PILL_ROW_PADDING,
  },
  pill: {
    alignItems: 'center',
    gap: spacing[8],
    height: NAV_PILL_HEIGHT,
    minWidth: spacing[80],
    borderRadius: radius.large,
    backgroundColor: colors.surfaces.overlay,
  },
  pillIcon: { width: 32, height: 32, borderRadius: 16, overflow: 'hidden' },
  pillText: { flexGrow: 1, textAlign: 'center', color: colors.content.primary },
})
