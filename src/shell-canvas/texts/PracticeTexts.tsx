/*
 * Draws the practice title in two places, on the card and in the header, and a pair of subtitles
 * below the header title. The frame holds a separate opacity for card and header, and both are
 * multiplied by the overall practice opacity, so either factor can hide a text. No layer is
 * passed, so these texts don't fade at the edges of a shape.
 */
import { StyleSheet, useWindowDimensions } from 'react-native'
import { AppText } from '@/design/text/AppText'
import { spacing, textStyles } from '@/design/tokens'
import { CARD_PADDING } from '../geometry/layout'
import { CanvasOverlayText } from './CanvasOverlayText'
import type { OverlayProps } from './OverlayProps'

/** Space between the dot in the middle and the subtitle on either side. */
const SUBTITLE_GAP = spacing[8] + 2

export function PracticeTexts(props: OverlayProps) {
  const { frame, practiceCompactTitle: title, practiceSubtitleLeft: left, practiceSubtitleRight: right } = props
  const { width } = useWindowDimensions()
  // Width of each subtitle column. With a window of 400 and a gap of 10, it is 190: the left one
  // spans 0 to 190 and the right one 210 to 400, which leaves 10 on either side of the middle.
  const half = width / 2 - SUBTITLE_GAP
  // If this is undefined, the right subtitle is the highlighted one, since it uses the negated
  // value.
  const leftActive = props.practiceSubtitleLeftActive
  return (
    <>
      {title && (
        <CanvasOverlayText
          frame={frame}
          place={({ practice }) => {
            'worklet'
            const { x, y } = practice.card
            // The card's corner moves with the frame, so the padding is added here to keep the
            // title at the same inset.
            return { x: x + CARD_PADDING, y: y + CARD_PADDING, opacity: practice.opacity * practice.cardOpacity }
          }}
        >
          <AppText variant="bodyLabelM" style={textStyles.inverse}>
            {title}
          </AppText>
        </CanvasOverlayText>
      )}
      {title && (
        <CanvasOverlayText
          frame={frame}
          width={width}
          place={({ practice }) => {
            'worklet'
            return { x: 0, y: practice.titleTop, opacity: practice.opacity * practice.headerOpacity }
          }}
        >
          <AppText variant="headingM" style={[textStyles.inverse, textStyles.centered]}>
            {title}
          </AppText>
        </CanvasOverlayText>
      )}
      {left && right && (
        <CanvasOverlayText
          frame={frame}
          width={width}
          place={({ practice }) => {
            'worklet'
            // Shares `headerOpacity` with the centred title above, so both fade together.
            return { x: 0, y: practice.subtitleTop, opacity: practice.opacity * practice.headerOpacity }
          }}
        >
          <AppText variant="bodyLabelM" numberOfLines={1} style={[nameStyle(leftActive), styles.left, { width: half }]}>
            {left}
          </AppText>
          <AppText
            variant="bodyLabelM"
            numberOfLines={1}
            style={[nameStyle(!leftActive), styles.right, { left: width - half, width: half }]}
          >
            {right}
          </AppText>
        </CanvasOverlayText>
      )}
    </>
  )
}

const nameStyle = (active?: boolean) => (active ? textStyles.inverse : styles.inactive)

/**
 * The left subtitle stays in the layout flow and gives the container its height. The right one is
 * absolute at the top, which keeps both on the same line instead of stacking them.
 */
const styles = StyleSheet.create({
  left: { textAlign: 'right' },
  right: { position: 'absolute', top: 0 },
  inactive: { color: 'rgba(255, 255, 255, 0.5)' },
})
