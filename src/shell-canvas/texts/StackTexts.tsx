import type { SharedValue } from 'react-native-reanimated'
import { AppText } from '@/design/AppText'
import { textStyles } from '@/design/tokens'
import type { ShellFrame } from '../geometry/frame'
import { PAST_CHAPTER_HEIGHT } from '../geometry/historyStack'
import { LINE } from '../geometry/layout'
import { ramp } from '../geometry/progress'
import { seenBeside, seenWithin } from '../geometry/seen'
import type { PastChapter } from '../ShellMorphCanvasProps'
import { CanvasOverlayText } from './CanvasOverlayText'

/** Behind the icon of the row. */
const LEFT = 88
const GAP = 4
const HEIGHT = LINE.labelS + GAP + LINE.headingL
const TOP = (PAST_CHAPTER_HEIGHT - HEIGHT) / 2

type Props = { frame: SharedValue<ShellFrame>; chapters: PastChapter[]; width: number }

/** They move with the rows that fan out, but keep their size. */
export function StackTexts({ frame, chapters, width }: Props) {
  return chapters.map(({ id, statusLabel, title }, index) => (
    <CanvasOverlayText
      key={id}
      frame={frame}
      width={width}
      place={({ stack, card, chapter, motion }) => {
        'worklet'
        const y = stack.y + (index * stack.step + TOP) * stack.scale
        const text = { y, height: HEIGHT }
        // What lies over a row hides its texts too: the next row of the pile, and a chapter that opens.
        const inPile = index < chapters.length - 1 ? ramp(stack.step, TOP, TOP + HEIGHT) : 1
        const besideChapter = !chapter.visible || index === motion.sourceIndex ? 1 : seenBeside(chapter.box, text)
        return {
          x: stack.x + LEFT * stack.scale,
          y,
          opacity: stack.opacity * inPile * besideChapter * seenWithin(card.shell, text),
        }
      }}
    >
      <AppText variant="bodyLabelS" numberOfLines={1} style={textStyles.secondary}>
        {statusLabel}
      </AppText>
      <AppText variant="headingL" numberOfLines={1} style={[textStyles.primary, { marginTop: GAP }]}>
        {title}
      </AppText>
    </CanvasOverlayText>
  ))
}
