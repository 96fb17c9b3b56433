/*
 * Lays invisible buttons over the active chapter's card and the past chapters, at places computed
 * by the canvas's geometry functions. Three flags derived from the progress of the History view
 * and of the chapter decide which buttons can be reached. A tap goes back to `views`, which opens
 * the chapter, and for a past one also gets the rectangle and index of its row.
 */
import { StyleSheet } from 'react-native'
import { useDerivedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useLocalization } from '@/core/texts/useLocalization'
import { SpokenTitle } from '@/design/text/SpokenTitle'
import { spacing } from '@/design/tokens'
import { ReachableWhile } from '@/platform/focus/ReachableWhile'
import { Pressable } from '@/platform/touch/Pressable'
import { contentTop, LINE } from '@/shell-canvas/geometry/layout'
import { cardTargets, pastChapterTarget } from '@/shell-canvas/geometry/targets'
import { CardTargets } from '../CardTargets'
import { HALF_OPEN_PROGRESS, OPEN_CHAPTER_PROGRESS, OPENING_PROGRESS } from '../morph'
import { TargetScrollView } from '../TargetScrollView'
import { useContentColumn } from '../useContentColumn'
import type { progressContent } from './progressContent'
import type { ProgressViews } from './useProgressViews'

/** Height of the title above the card of the History view. */
const TITLE_BLOCK_HEIGHT = LINE.labelM + spacing[16] + 20

/** Above this progress of the History view, its cards react to touches. */
const ARRIVED_PROGRESS = 0.85

type Props = {
  views: ProgressViews
  content: ReturnType<typeof progressContent>
  /**
   * Undefined while there is no plan, and handed on to `openActiveChapter` as it is.
   */
  activeChapterId: number | undefined
}

/** Touch targets over the History view, which the canvas draws. */
export function HistoryTargets({ views, content, activeChapterId }: Props) {
  const { t } = useLocalization()
  const { historyProgress, chapterProgress } = views
  const insets = useSafeAreaInsets()
  const column = useContentColumn()
  const { chain, past, active, nextChapter } = content
  const top = contentTop(insets.top) + TITLE_BLOCK_HEIGHT
  const card = cardTargets(top, chain.length, !!nextChapter)
  // The targets are positioned absolutely and add no height, so the scroll view needs it from
  // here. The index `past.length` is one beyond the last row: with three past chapters, index 3
  // gives the place where a fourth would start.
  const contentHeight = pastChapterTarget(card, past.length).top + spacing[16]

  // The outer condition for everything below, including the spoken title. It ends once a chapter
  // counts as open, so that the History view can't be reached behind it.
  const historyShown = useDerivedValue(
    () => historyProgress.get() > HALF_OPEN_PROGRESS && chapterProgress.get() <= OPEN_CHAPTER_PROGRESS,
  )
  // The card tolerates more chapter progress than the past chapters do. With the History view at
  // 0.9 and a chapter at 0.1, the card can be pressed but the rows can't, because 0.1 is not below
  // `OPENING_PROGRESS`.
  const cardShown = useDerivedValue(() => historyProgress.get() > ARRIVED_PROGRESS && chapterProgress.get() < 0.2)
  const pastShown = useDerivedValue(
    () => historyProgress.get() > ARRIVED_PROGRESS && chapterProgress.get() < OPENING_PROGRESS,
  )
  return (
    <ReachableWhile shown={historyShown} style={StyleSheet.absoluteFill}>
      <SpokenTitle>{t('new.home.history')}</SpokenTitle>
      <TargetScrollView scroll={views.historyScroll} height={contentHeight}>
        <ReachableWhile shown={cardShown} style={StyleSheet.absoluteFill}>
          <CardTargets
            place={card}
            title={active.title}
            steps={chain}
            onOpen={() => views.openActiveChapter(activeChapterId)}
          />
        </ReachableWhile>
        <ReachableWhile shown={pastShown} style={StyleSheet.absoluteFill}>
          {past.map((pastChapter, index) => {
            const place = pastChapterTarget(card, index)
            // `place` is enough for the button, because the scroll view's content already starts
            // at `column.left`. `openPastChapter` gets a full rectangle, so the column's left edge
            // and width are added. Its `y` is relative to the content and leaves out the scroll
            // offset.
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
      </TargetScrollView>
    </ReachableWhile>
  )
}

const styles = StyleSheet.create({ row: { position: 'absolute', left: 0, right: 0 } })
