/*
 * Places the History title, the texts around the card's steps and the chapter view's title over
 * the canvas. React renders set the strings and widths, while the `place` worklets read position
 * and opacity from the shared frame, so movement needs no render. The texts with a layer also pass
 * a height, from which `CanvasOverlayText` works out how far they fade at the edges of their
 * shape.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { LoadingDots } from '@/design/loading/LoadingDots'
import { AppText } from '@/design/text/AppText'
import { textStyles } from '@/design/tokens'
import { CARD_PADDING, LINE } from '../geometry/layout'
import { CanvasOverlayText } from './CanvasOverlayText'
import { CardTitle } from './CardTitle'
import type { OverlayProps } from './OverlayProps'

/**
 * Has no layer, so its opacity comes from the frame alone and `visibleShare` is not applied.
 */
export function HistoryTitle({ frame, title }: Pick<OverlayProps, 'frame' | 'title'>) {
  return (
    <CanvasOverlayText
      frame={frame}
      place={(now) => {
        'worklet'
        return now.title
      }}
    >
      <AppText variant="bodyLabelM" style={textStyles.inverse}>
        {title}
      </AppText>
    </CanvasOverlayText>
  )
}

/** Width of the icon and the paddings beside the card's heading. */
const ICON_AND_PADDINGS = 108

/** The texts above and below the card's steps. */
export function CardTexts({ frame, columnWidth, subtitle, objectiveTitle, nextChapter }: OverlayProps) {
  const { t } = useLocalization()
  // Held at 0 because a column narrower than its paddings would otherwise give a negative width.
  // The heading below does the same with its own margin: a column of 345 leaves 345 - 108 = 237.
  const width = Math.max(0, columnWidth - 2 * CARD_PADDING)
  return (
    <>
      <CanvasOverlayText
        frame={frame}
        layer="card"
        height={LINE.labelS}
        place={({ card }) => {
          'worklet'
          return { x: card.header.x, y: card.header.y, opacity: card.textOpacity }
        }}
      >
        <AppText variant="bodyLabelS" style={textStyles.secondary}>
          {subtitle}
        </AppText>
      </CanvasOverlayText>
      <CanvasOverlayText
        frame={frame}
        layer="card"
        width={Math.max(0, columnWidth - ICON_AND_PADDINGS)}
        height={LINE.headingL}
        place={({ card }) => {
          'worklet'
          // The view scales from its top left corner, so `x` and `titleY` remain the corner of the
          // heading at any scale. `CanvasOverlayText` multiplies the height by the same scale
          // before it computes the visible share.
          const { x, titleY: y, titleScale: scale } = card.header
          return { x, y, scale, opacity: card.textOpacity }
        }}
      >
        {objectiveTitle === undefined ? (
          <View style={styles.loading}>
            <LoadingDots />
          </View>
        ) : (
          <CardTitle variant="headingL">{objectiveTitle}</CardTitle>
        )}
      </CanvasOverlayText>
      {nextChapter && (
        <CanvasOverlayText
          frame={frame}
          layer="card"
          width={width}
          height={LINE.labelS}
          place={({ card: { footer } }) => {
            'worklet'
            // `footer.center` is a horizontal middle, but `place` needs a left edge. With a centre
            // of 196 and a width of 300, the view starts at 46, and the centred text has its
            // middle at 196 again.
            return { x: footer.center - width / 2, y: footer.y, opacity: footer.opacity }
          }}
        >
          <AppText variant="bodyLabelS" numberOfLines={1} style={[textStyles.secondary, textStyles.centered]}>
            {t('new.plan.nextChapter', { chapter: nextChapter })}
          </AppText>
        </CanvasOverlayText>
      )}
    </>
  )
}

export function ChapterTitle({ frame }: Pick<OverlayProps, 'frame'>) {
  const { t } = useLocalization()
  const { width } = useWindowDimensions()
  return (
    <CanvasOverlayText
      frame={frame}
      layer="chapter"
      width={width}
      height={LINE.labelL}
      place={({ chapter }) => {
        'worklet'
        // The view starts at the left edge and is as wide as the window, which centres the text in
        // the window.
        return { x: 0, ...chapter.title }
      }}
    >
      <AppText variant="bodyLabelL" style={[textStyles.secondary, textStyles.centered]}>
        {t('new.chapter.title')}
      </AppText>
    </CanvasOverlayText>
  )
}

/**
 * The dots take up the height of one heading line, the same height that is passed for the fade.
 */
const styles = StyleSheet.create({
  loading: { height: LINE.headingL, justifyContent: 'center' },
})
