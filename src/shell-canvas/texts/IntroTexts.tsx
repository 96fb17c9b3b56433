/*
 * Shows the title, description and counts of a chapter at the place the frame gives for its
 * introduction. The height of these texts depends on their wrapping, so it is measured after
 * layout and handed to the parent through `onHeight`. It comes back as `height`, which the fade at
 * the edges of the chapter's box relies on.
 */
import { useWindowDimensions, View } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'
import { AppText } from '@/design/text/AppText'
import { useLongWordStyle } from '@/design/text/useLongWordStyle'
import { textStyles } from '@/design/tokens'
import { typeScale } from '@/design/type'
import type { ShellFrame } from '../geometry/frame'
import { INTRO_PADDING, INTRO_PARTS_GAP, INTRO_TEXT_TOP } from '../geometry/intro'
import type { ChapterDetail } from '../ShellMorphCanvasProps'
import { CanvasOverlayText } from './CanvasOverlayText'
import { ChapterCounts } from './ChapterCounts'

const LINE_GAP = 12

type Props = {
  frame: SharedValue<ShellFrame>
  detail: ChapterDetail
  width: number
  /**
   * While this is 0, `visibleShare` returns 0 and the texts are transparent. They are still laid
   * out, so the measurement that ends this state can arrive.
   */
  height: number
  onHeight: (height: number) => void
}

/** The texts of a chapter's introduction. They keep their size and position while the card grows behind them. */
export function IntroTexts({ frame, detail, width, height, onHeight }: Props) {
  const { width: windowWidth } = useWindowDimensions()
  // The last argument is the horizontal space that the title can't use: what the window has beside
  // the column, plus the padding on both sides. A window of 393 and a column of 345 give 48 plus
  // the two paddings.
  const titleStyle = useLongWordStyle(detail.title, typeScale.headingXl, windowWidth - width + 2 * INTRO_PADDING)
  return (
    <CanvasOverlayText
      frame={frame}
      layer="chapter"
      width={width}
      height={height}
      place={({ chapter: { intro } }) => {
        'worklet'
        return { x: intro.x, y: intro.y + INTRO_TEXT_TOP, opacity: intro.opacity }
      }}
    >
      <View
        // While another screen covers the home, browsers report the height 0.
        onLayout={({ nativeEvent: { layout } }) => layout.height > 0 && onHeight(layout.height)}
        style={{ paddingHorizontal: INTRO_PADDING }}
      >
        <AppText style={[titleStyle, textStyles.primary, textStyles.centered]}>{detail.title}</AppText>
        <AppText variant="bodyTextL" style={[textStyles.secondary, textStyles.centered, { marginTop: LINE_GAP }]}>
          {detail.description}
        </AppText>
        <ChapterCounts {...detail} style={{ marginTop: INTRO_PARTS_GAP }} />
      </View>
    </CanvasOverlayText>
  )
}
