/*
 * Shows the target languages as a scrolling list in which one row can be selected. Layout and
 * scroll events record the height of the viewport, the scroll offset and the bottom edge of each
 * row. A press reads these measurements to decide whether the list must scroll.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { type ComponentRef, useRef } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import Animated, { Easing, FadeInDown } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLocalization } from '@/core/texts/useLocalization'
import { FlagIndicator } from '@/design/icons/FlagIndicator'
import { LANGUAGE_LIST_GAP, LanguageListItem } from '@/design/layout/LanguageListItem'
import { grid, spacing } from '@/design/tokens'
import { CONTENT_WIDTH } from './contentWidth'

/** Space above the first row. */
const PADDING_TOP = 56

/**
 * Row 0 starts after 620 ms and row 5 after 620 + 5 * 40 = 820 ms, so row 5 is in place at 1240
 * ms.
 */
const FIRST_ROW_DELAY_MS = 620
const ROW_INTERVAL_MS = 40
const ROW_ENTRANCE_MS = 420

type Props = { selected: string | null; onSelect: (language: string) => void }

export function LanguageList({ selected, onSelect }: Props) {
  const { getLocalizedLanguageName, targetLanguages } = useLocalization()
  const { bottom } = useSafeAreaInsets()
  // Serves both as padding below the last row and as the height to keep clear. Without the
  // padding, the last rows couldn't scroll above the button.
  const buttonSpace = spacing[120] + bottom
  const list = useRef<ComponentRef<typeof ScrollView>>(null)
  // Refs, because only a press reads these values and scrolling shouldn't render the list again.
  const viewport = useRef({ scrollOffset: 0, height: 0 })
  // Keyed by language name, the same value that `onSelect` receives. Positions are measured within
  // the column, so the padding above it is added when they are stored.
  const rowBottoms = useRef(new Map<string, number>())

  /** Selects a language. Scrolls if the "Continue" button would cover its row. */
  function selectLanguage(language: string) {
    onSelect(language)
    // A row without a measurement counts as 0, which normally gives a negative offset and no
    // scrolling.
    const rowBottom = rowBottoms.current.get(language) ?? 0
    // With a row bottom of 800, a button space of 154 and a height of 700, the offset must be at
    // least 254. At 100 the list scrolls to 254, and at 300 it stays.
    const neededOffset = rowBottom + buttonSpace - viewport.current.height
    if (neededOffset > viewport.current.scrollOffset) list.current?.scrollTo({ y: neededOffset })
  }

  return (
    <View style={styles.fill}>
      <ScrollView
        ref={list}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, { paddingBottom: buttonSpace }]}
        onLayout={({ nativeEvent }) => {
          viewport.current.height = nativeEvent.layout.height
        }}
        onScroll={({ nativeEvent }) => {
          viewport.current.scrollOffset = nativeEvent.contentOffset.y
        }}
        scrollEventThrottle={16}
      >
        <View role="list" style={styles.column}>
          {targetLanguages.map(({ id, name, icon_svg }, index) => (
            <Animated.View
              key={id}
              role="listitem"
              entering={rowEntrance(index)}
              onLayout={({ nativeEvent: { layout } }) =>
                rowBottoms.current.set(name, PADDING_TOP + layout.y + layout.height)
              }
            >
              <LanguageListItem
                selected={name === selected}
                flag={<FlagIndicator iconSvg={icon_svg} language={name} />}
                onPress={() => selectLanguage(name)}
              >
                {getLocalizedLanguageName(name)}
              </LanguageListItem>
            </Animated.View>
          ))}
        </View>
      </ScrollView>
      <LinearGradient colors={['rgba(255,255,255,0.95)', 'rgba(255,255,255,0)']} style={styles.fade} />
    </View>
  )
}

/** The rows appear one after the other, from top to bottom. */
const rowEntrance = (index: number) =>
  FadeInDown.delay(FIRST_ROW_DELAY_MS + index * ROW_INTERVAL_MS)
    .duration(ROW_ENTRANCE_MS)
    .easing(Easing.bezier(0.215, 0.61, 0.355, 1))

/**
 * The fade is 48 high and the first row starts at 56, so an unscrolled list isn't dimmed.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingTop: PADDING_TOP, paddingHorizontal: grid.margin },
  column: { width: '100%', maxWidth: CONTENT_WIDTH, alignSelf: 'center', gap: LANGUAGE_LIST_GAP },
  fade: { position: 'absolute', top: 0, left: 0, right: 0, height: 48, pointerEvents: 'none' },
})
