/*
 * Draws a row of pill-shaped tabs and reports the index of a pressed one. It holds no selection of
 * its own: the highlight moves once the parent passes a new `activeIndex`.
 */
import { StyleSheet } from 'react-native'
import Animated from 'react-native-reanimated'
import { HorizontalScrollView } from '@/design/layout/HorizontalScrollView'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { AnimatedAppText } from '@/design/text/AppText'
import { colors, grid, primitive, radius, spacing } from '@/design/tokens'

/**
 * Shared by the pill and its label, so that background and text change color over the same 200 ms.
 */
const COLOR_TRANSITION = { transitionProperty: 'all', transitionDuration: 200 } as const

/**
 * Labels must be unique, since they also serve as React keys. `activeIndex` and the reported index
 * both count positions in `tabs`.
 */
type Props = { tabs: string[]; activeIndex: number; onTabPress: (index: number) => void }

/** A row of tabs, which scrolls horizontally if they don't fit. */
export function TabBar({ tabs, activeIndex, onTabPress }: Props) {
  return (
    <HorizontalScrollView role="tablist" style={styles.bar} contentContainerStyle={styles.row}>
      {tabs.map((label, index) => (
        <TabItem key={label} label={label} active={index === activeIndex} onPress={() => onTabPress(index)} />
      ))}
    </HorizontalScrollView>
  )
}

/**
 * The background and the text color are set on separate views, and both need the transition.
 * `aria-selected` tells screen readers what the colors show.
 */
function TabItem({ label, active, onPress }: { label: string; active: boolean; onPress: () => void }) {
  return (
    <PressableFeedback role="tab" aria-selected={active} onPress={onPress}>
      <Animated.View
        style={[
          styles.tab,
          COLOR_TRANSITION,
          { backgroundColor: active ? primitive.brand.blue : primitive.blues[100] },
        ]}
      >
        <AnimatedAppText
          variant="bodyLabelL"
          numberOfLines={1}
          style={[COLOR_TRANSITION, { color: active ? colors.content.inverse : colors.content.accent }]}
        >
          {label}
        </AnimatedAppText>
      </Animated.View>
    </PressableFeedback>
  )
}

/**
 * The negative margin of the bar and the padding of the row cancel out. The first tab lines up
 * with the content below, yet tabs can scroll to the edge of the sheet.
 */
const styles = StyleSheet.create({
  // Extends over the horizontal padding of the sheet.
  bar: { flexGrow: 0, marginHorizontal: -grid.margin },
  row: { gap: spacing[8], paddingHorizontal: grid.margin },
  tab: {
    height: 56,
    justifyContent: 'center',
    paddingHorizontal: spacing[24],
    borderRadius: radius.full,
  },
})
