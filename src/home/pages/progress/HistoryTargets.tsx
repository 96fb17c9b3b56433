import { Pressable, StyleSheet, View } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle, useDerivedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { spacing } from '@/design/tokens'
import { ReachableWhile } from '@/platform/ReachableWhile'
import { cardTargets, pastChapterTarget } from '@/shell-canvas/geometry/targets'
import { StepTargets } from '../StepTargets'
import { useContentColumn } from '../useContentColumn'
import { CHAPTER_OPEN } from '../useSharedScroll'
import type { progressContent } from './progressContent'
import type { ProgressViews } from './useProgressViews'

const TITLE_BLOCK = 15.4 + 16 + 20

type Props = {
  views: ProgressViews
  content: ReturnType<typeof progressContent>
  activeChapterId: number | undefined
  chapterStepsTop: SharedValue<number>
  chapterContentHeight: SharedValue<number>
}

/** What can be tapped in the History view and in a chapter: nothing to see, since the canvas paints it. */
export function HistoryTargets({ views, content, activeChapterId, chapterStepsTop, chapterContentHeight }: Props) {
  const { history, chapter } = views
  const insets = useSafeAreaInsets()
  const column = useContentColumn()
  const { chain, past, active, nextChapter, selectedChain } = content
  const cardTop = Math.max(insets.top + spacing[16], spacing[24]) + TITLE_BLOCK
  const card = cardTargets(cardTop, chain.length, !!nextChapter)
  const end = pastChapterTarget(card, past.length).top + spacing[16]

  const shown = {
    history: useDerivedValue(() => history.get() > 0.5),
    card: useDerivedValue(() => history.get() > 0.85 && chapter.get() < 0.2),
    past: useDerivedValue(() => history.get() > 0.85 && chapter.get() < 0.05),
    chapter: useDerivedValue(() => chapter.get() > CHAPTER_OPEN),
  }
  const height = useAnimatedStyle(() => {
    const opened = chapter.get()
    if (opened >= 1) return { height: chapterContentHeight.get() }
    return { height: opened <= 0 ? end : Math.max(end, chapterContentHeight.get()) }
  })
  const chapterSteps = useAnimatedStyle(() => ({ top: chapterStepsTop.get() }))
  return (
    <ReachableWhile shown={shown.history} style={StyleSheet.absoluteFill}>
      <Animated.ScrollView
        ref={views.scrollRef}
        onScroll={views.onScroll}
        bounces={false}
        overScrollMode="never"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        contentContainerStyle={{ paddingBottom: insets.bottom + spacing[24] }}
      >
        <Animated.View style={[{ marginLeft: column.left, width: column.width }, height]}>
          <ReachableWhile shown={shown.card} style={StyleSheet.absoluteFill}>
            <Pressable
              role="button"
              aria-label={active.title}
              onPress={() => views.openActiveChapter(activeChapterId)}
              style={[styles.row, { top: card.top, height: card.height }]}
            />
            <View style={[styles.layer, { top: card.stepsTop }]}>
              <StepTargets steps={chain} />
            </View>
          </ReachableWhile>
          <ReachableWhile shown={shown.past} style={StyleSheet.absoluteFill}>
            {past.map((pastChapter, index) => {
              const place = pastChapterTarget(card, index)
              const row = { x: column.left, y: place.top, width: column.width, height: place.height }
              return (
                <Pressable
                  key={pastChapter.id}
                  role="button"
                  aria-label={pastChapter.title}
                  onPress={() => views.openPastChapter(pastChapter, row, index)}
                  style={[styles.row, place]}
                />
              )
            })}
          </ReachableWhile>
          <ReachableWhile shown={shown.chapter} style={[styles.layer, chapterSteps]}>
            <StepTargets steps={selectedChain ?? chain} />
          </ReachableWhile>
        </Animated.View>
      </Animated.ScrollView>
    </ReachableWhile>
  )
}

const styles = StyleSheet.create({
  row: { position: 'absolute', left: 0, right: 0 },
  layer: { position: 'absolute', left: 0, right: 0, pointerEvents: 'box-none' },
})
