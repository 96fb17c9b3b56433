import type { SharedValue } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { ramp } from '@/design/motion/progress'
import { AppText } from '@/design/text/AppText'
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

const HIDDEN = { x: 0, y: 0, opacity: 0 }

type Props = { frame: SharedValue<ShellFrame>; chapters: PastChapter[]; width: number }

/** Texts of the past chapters. They move with their rows, but keep their font size. */
export function StackTexts({ frame, chapters, width }: Props) {
  const { t } = useLocalization()
  return chapters.map(({ id, status, title }, index) => (
    <CanvasOverlayText
      key={id}
      frame={frame}
      width={width}
      place={(now) => {
        'worklet'
        const { stack, chapter, motion, screen } = now
        if (!isRowInWindow(stack, index, screen)) return HIDDEN
        const y = stack.y + (index * stack.rowDistance + TOP) * stack.scale
        // The row that opens fades out while its steps appear.
        const share =
          index === motion.sourceIndex ? 1 - chapter.stepsOpacity : visibleShare(now, 'row', { y, height: HEIGHT })
        // While the rows spread out, each one covers a part of the one above it.
        const heightAboveNextRow = (stack.rowDistance - TOP) * stack.scale
        const spreadOpacity = ramp(heightAboveNextRow, 0.4 * HEIGHT, HEIGHT)
        return { x: stack.x + LEFT * stack.scale, y, opacity: stack.opacity * share * spreadOpacity }
      }}
    >
      <AppText variant="bodyLabelS" numberOfLines={1} style={[textStyles.secondary, { marginBottom: GAP }]}>
        {t(status === 'stopped' ? 'new.history.chapterStatus.stopped' : 'new.history.chapterStatus.completed')}
      </AppText>
      <CardTitle variant="headingL">{title}</CardTitle>
    </CanvasOverlayText>
  ))
}
