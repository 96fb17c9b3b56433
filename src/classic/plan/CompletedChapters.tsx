/*
 * Renders each completed chapter as a trophy, a piece of the trail and a `ChapterReviewCard`. It
 * holds no state: a press reports the chapter's id, and the parent answers with the id of the
 * chapter to expand.
 */
import { StyleSheet, View } from 'react-native'
import type { CompletedChapter } from '@/core/records/plan'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { Ionicons } from '../controls/icons/Ionicons'
import { StyledText } from '../controls/StyledText'
import { ChapterReviewCard } from './ChapterReviewCard'
import { PlanTrailPath } from './PlanTrailPath'

type CompletedChaptersProps = {
  chapters: CompletedChapter[]
  /**
   * A single id, so one chapter at most is open. Undefined closes them all.
   */
  expandedChapterId: number | undefined
  onChapterPress: (id: number) => void
}

/** The completed chapters as trophies, alternately on the left and on the right. The last one is on the right. */
export function CompletedChapters({ chapters, expandedChapterId, onChapterPress }: CompletedChaptersProps) {
  return chapters.map((chapter, index) => {
    // Counted from the end, so that the last chapter stays on the right whatever the number. With
    // three chapters the sides are right, left, right, and with two they are left, right.
    const isRight = (chapters.length - 1 - index) % 2 === 0
    const isExpanded = chapter.id === expandedChapterId
    return (
      <View key={chapter.id} style={[styles.chapter, isExpanded && styles.expanded]}>
        <PressableFeedback
          aria-expanded={isExpanded}
          onPress={() => onChapterPress(chapter.id)}
          style={[styles.trophy, isRight && styles.right]}
        >
          <Ionicons name="trophy" size={scaledFontSize(22)} color={classicColors.yellow} />
          <StyledText type="bold" color="yellow" style={styles.title}>
            {chapter.title}
          </StyledText>
        </PressableFeedback>
        <View style={styles.trail}>
          <PlanTrailPath color={classicColors.yellow} mirror={isRight} />
          <ChapterReviewCard chapter={chapter} open={isExpanded} pointerSide={isRight ? 'right' : 'left'} />
        </View>
      </View>
    )
  })
}

/**
 * An open card reaches beyond its own chapter, and later chapters would be drawn over it without
 * the `zIndex`. With `box-none`, taps beside a trophy pass through to the layer in `PlanScreen`
 * that closes the card.
 */
const styles = StyleSheet.create({
  chapter: { pointerEvents: 'box-none' },
  expanded: { zIndex: 1 },
  trophy: { alignItems: 'center', alignSelf: 'flex-start', gap: 4, width: '60%', paddingVertical: 8 },
  right: { alignSelf: 'flex-end' },
  title: { textAlign: 'center' },
  trail: { alignItems: 'center', pointerEvents: 'box-none' },
})
