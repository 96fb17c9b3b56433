import type { SharedValue } from 'react-native-reanimated'
import { AppText } from '@/design/AppText'
import { textStyles } from '@/design/tokens'
import type { ShellFrame } from '../geometry/frame'
import { INTRO_PARTS_GAP, INTRO_TEXT_TOP } from '../geometry/intro'
import type { ChapterDetail } from '../ShellMorphCanvasProps'
import { CanvasOverlayText } from './CanvasOverlayText'
import { ChapterCounts } from './ChapterCounts'
import { INTRO_LINE_GAP, type IntroLines } from './introLines'

type Props = { frame: SharedValue<ShellFrame>; lines: IntroLines; detail: ChapterDetail; width: number }

/** The texts of a chapter's introduction. They keep their size and position while the card grows behind them. */
export function IntroTexts({ frame, lines, detail, width }: Props) {
  return (
    <CanvasOverlayText
      frame={frame}
      layer="chapter"
      width={width}
      height={lines.height}
      place={({ chapter: { intro } }) => {
        'worklet'
        return { x: intro.x, y: intro.y + INTRO_TEXT_TOP, opacity: intro.opacity }
      }}
    >
      <AppText
        variant={lines.titleVariant}
        numberOfLines={lines.title.length}
        style={[textStyles.primary, textStyles.centered]}
      >
        {lines.title.join('\n')}
      </AppText>
      <AppText variant="bodyTextL" style={[textStyles.secondary, textStyles.centered, { marginTop: INTRO_LINE_GAP }]}>
        {lines.description.join('\n')}
      </AppText>
      <ChapterCounts {...detail} style={{ marginTop: INTRO_PARTS_GAP }} />
    </CanvasOverlayText>
  )
}
