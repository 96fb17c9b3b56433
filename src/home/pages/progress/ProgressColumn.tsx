/*
 * Shows the learner's level, words still to master and streak in one scrolling column, together
 * with two empty press areas that only catch touches. The numbers come from the user stores, with
 * fallbacks until they are there, and go to the widgets as plain props. Presses leave through the
 * router, the practice shell or `onOpenHistory`. Scroll and size events go into `scroll`, which
 * sends back the style that centres a short column. `mainOpacity` drives both the fade and whether
 * the column can be reached.
 */
import { useRouter } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { GestureDetector, type NativeGesture } from 'react-native-gesture-handler'
import Animated, { type SharedValue, useAnimatedStyle, useDerivedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { getLevelProgress } from '@/core/constants'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useUserStreakStore } from '@/core/stores/useUserStreakStore'
import { useUserVocabStore } from '@/core/stores/useUserVocabStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { SpokenTitle } from '@/design/text/SpokenTitle'
import { spacing } from '@/design/tokens'
import { ReachableWhile } from '@/platform/focus/ReachableWhile'
import { Pressable } from '@/platform/touch/Pressable'
import { beginSmartPracticeSession } from '@/vocabulary/practice/startPractice'
import { usePracticeShellStore } from '@/vocabulary/practice/usePracticeShellStore'
import { CHAPTER_CARD_HEIGHT } from '../morph'
import { useContentColumn } from '../useContentColumn'
import type { ColumnScroll } from './useColumnScroll'
import { LevelProgressWidget, StreakWidget, VocabWidget } from './widgets'

/**
 * The practice press area has no children, so this height is what keeps it from collapsing to
 * zero. A card drawn behind it has to use the same height to line up.
 */
export const PRACTICE_CARD_HEIGHT = 140

/** Shown until the number has loaded. */
const UNKNOWN = '–'

type Props = {
  scroll: ColumnScroll
  /**
   * Stands for the scroll view's own scrolling. A pan that blocks this gesture, like the one in
   * `usePageDrag`, can hold the scrolling back until it has decided who gets the touch.
   */
  scrollGesture: NativeGesture
  /** Opacity of the column. 0 while another view is open. */
  mainOpacity: SharedValue<number>
  onOpenHistory: () => void
  /** Called with the top of the practice card, relative to the column. */
  onPracticePlaced: (top: number) => void
}

/**
 * Widgets with the learner's progress. The canvas draws the cards of the chapter and the practice behind the
 * touch targets.
 */
export function ProgressColumn({ scroll, scrollGesture, mainOpacity, onOpenHistory, onPracticePlaced }: Props) {
  const { t } = useLocalization()
  const router = useRouter()
  const insets = useSafeAreaInsets()
  const column = useContentColumn()
  const level = useUserActiveLanguage()?.level ?? 1
  // Selects a number or the dash instead of the filtered list, so a change that leaves the count
  // as it was gives an equal result. With 10 words, 4 of them mastered, it is 6. A loaded but
  // empty list gives 0, not the dash.
  const learningCount = useUserVocabStore(({ isLoaded, vocab }) =>
    isLoaded ? vocab.filter(({ mastered }) => !mastered).length : UNKNOWN,
  )
  const streak = useUserStreakStore((store) => store.streak)
  // The limit is exclusive: at 0.9 the column counts as shown, at exactly 0.8 it no longer does,
  // although it is still partly visible.
  const shown = useDerivedValue(() => mainOpacity.get() > 0.8)
  const fade = useAnimatedStyle(() => ({ opacity: mainOpacity.get() }))

  // Opens the practice shell only after a session has begun. If none could begin, the learner goes
  // to the vocabulary page instead. `getState()` reads the store at the press, so the column does
  // not subscribe to it.
  function startPractice() {
    if (beginSmartPracticeSession('new_progress_widget')) usePracticeShellStore.getState().open()
    else router.navigate('/new/vocab')
  }

  // The `layout.y` that goes to `onPracticePlaced` includes the top margin of the history area,
  // but neither the scroll offset nor the shift from `centeredStyle`, because transforms do not
  // change the layout. The receiver has to add both. Layouts without a width are not reported.
  return (
    <ReachableWhile shown={shown} style={[StyleSheet.absoluteFill, fade]}>
      <SpokenTitle>{t('new.home.myProgress')}</SpokenTitle>
      <GestureDetector gesture={scrollGesture}>
        <Animated.ScrollView
          {...scroll.events}
          bounces={false}
          overScrollMode="never"
          nestedScrollEnabled
          showsVerticalScrollIndicator={false}
          scrollEventThrottle={16}
          contentContainerStyle={{ paddingHorizontal: column.left, paddingBottom: insets.bottom + spacing[64] }}
        >
          <Animated.View style={[styles.column, scroll.centeredStyle]}>
            <Pressable
              role="button"
              aria-label={t('new.home.history')}
              onPress={onOpenHistory}
              style={{ marginTop: insets.top + spacing[16], height: CHAPTER_CARD_HEIGHT }}
            />
            <View style={styles.pair}>
              <LevelProgressWidget
                level={level}
                progress={getLevelProgress(level)}
                onPress={() => router.navigate('/new/level')}
              />
              <VocabWidget count={learningCount} onPress={() => router.navigate('/new/vocab')} />
            </View>
            <Pressable
              role="button"
              aria-label={t('widget.practice.title')}
              onPress={startPractice}
              onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && onPracticePlaced(layout.y)}
              style={{ height: PRACTICE_CARD_HEIGHT }}
            />
            <StreakWidget days={streak ?? UNKNOWN} onPress={() => router.navigate('/new/streak')} />
          </Animated.View>
        </Animated.ScrollView>
      </GestureDetector>
    </ReachableWhile>
  )
}

const styles = StyleSheet.create({
  column: { gap: spacing[16] },
  pair: { flexDirection: 'row', gap: spacing[16] },
})
