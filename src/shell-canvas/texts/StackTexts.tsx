import { StyleSheet } from 'react-native'
import Animated, { type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { AppText } from '@/design/AppText'
import { textStyles } from '@/design/tokens'
import type { ShellFrame } from '../geometry/frame'
import { isRowInWindow, PAST_CHAPTER_HEIGHT } from '../geometry/historyStack'
import { LINE } from '../geometry/layout'
import { visibleShare } from '../geometry/visibleShare'
import type { PastChapter } from '../ShellMorphCanvasProps'
import { CanvasOverlayText } from './CanvasOverlayText'
import { CardTitle } from './CardTitle'

/** Distance from the left edge of a row to its texts, which are next to its icon. */
const LEFT = 88
const GAP = 4
const HEIGHT = LINE.labelS + GAP + LINE.headingL
const TOP = (PAST_CHAPTER_HEIGHT - HEIGHT) / 2
const CONTAINER_HEIGHT = PAST_CHAPTER_HEIGHT - TOP

const HIDDEN = { x: 0, y: 0, opacity: 0 }

type Props = { frame: SharedValue<ShellFrame>; chapters: PastChapter[]; width: number }

export function StackTexts({ frame, chapters, width }: Props) {
  return chapters.map((chapter, index) => (
    <PastChapterText
      key={chapter.id}
      frame={frame}
      chapter={chapter}
      index={index}
      isLast={index === chapters.length - 1}
      width={width}
    />
  ))
}

type RowProps = Omit<Props, 'chapters'> & { chapter: PastChapter; index: number; isLast: boolean }

/**
 * Texts of a past chapter. They move with their row, but keep their font size. While the rows spread out, the next
 * row covers part of the text, so a container with `overflow: 'hidden'` cuts that part off.
 */
function PastChapterText({ frame, chapter: { statusLabel, title }, index, isLast, width }: RowProps) {
  const hiddenSize = ({ stack }: ShellFrame) => {
    'worklet'
    return {
      x: width * (1 - stack.scale),
      y: isLast
        ? 0
        : Math.max(0, Math.min(CONTAINER_HEIGHT, CONTAINER_HEIGHT - (stack.rowDistance - TOP) * stack.scale)),
    }
  }
  const shift = useAnimatedStyle(() => {
    const { x, y } = hiddenSize(frame.get())
    return { transform: [{ translateX: x }, { translateY: y }] }
  })
  return (
    <CanvasOverlayText
      frame={frame}
      width={width}
      style={styles.pane}
      place={(now) => {
        'worklet'
        const { stack, chapter, motion, screen } = now
        if (!isRowInWindow(stack, index, screen)) return HIDDEN
        const y = stack.y + (index * stack.rowDistance + TOP) * stack.scale
        // The row that opens fades out while its steps appear. The other rows fade out where the chapter view covers
        // them.
        const visible =
          index === motion.sourceIndex ? 1 - chapter.stepsOpacity : visibleShare(chapter.box, { y, height: HEIGHT })
        const hidden = hiddenSize(now)
        return {
          x: stack.x + LEFT * stack.scale - hidden.x,
          y: y - hidden.y,
          opacity: stack.opacity * (chapter.visible ? visible : 1),
        }
      }}
    >
      <Animated.View style={shift}>
        <AppText variant="bodyLabelS" numberOfLines={1} style={[textStyles.secondary, { marginBottom: GAP }]}>
          {statusLabel}
        </AppText>
        <CardTitle variant="headingL">{title}</CardTitle>
      </Animated.View>
    </CanvasOverlayText>
  )
}

const styles = StyleSheet.create({ pane: { height: CONTAINER_HEIGHT, overflow: 'hidden' } })
