import type { ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useIsLowWindow } from '@/design/layout/useIsLowWindow'
import { AppText } from '@/design/text/AppText'
import { fittingVariant } from '@/design/text/fittingVariant'
import { colors, layoutStyles, spacing } from '@/design/tokens'
import { useTextScale } from '@/design/type'

type Props = {
  /** Centered on the card. */
  children: ReactNode
  /** Shown at the bottom of the card. */
  note: ReactNode
}

export function CardFace({ children, note }: Props) {
  const isLow = useIsLowWindow()
  return (
    <View style={layoutStyles.flex1}>
      <View style={[styles.middle, isLow && styles.lowMiddle]}>{children}</View>
      <View style={[styles.note, isLow && styles.lowNote]}>{note}</View>
    </View>
  )
}

export function CardNote({ children, color = colors.content.secondary }: { children: string; color?: string }) {
  return (
    <AppText variant="bodyLabelM" style={[styles.text, { color }]}>
      {children}
    </AppText>
  )
}

/** The text sizes to choose from, largest first. Longer texts start with a smaller size. */
const VARIANTS_FOR_LONG_TEXT = ['headingM', 'headingXs', 'bodyLabelM', 'bodyLabelS'] as const
const VARIANTS_FOR_MEDIUM_TEXT = ['headingL', ...VARIANTS_FOR_LONG_TEXT] as const
const VARIANTS_FOR_SHORT_TEXT = ['headingXl', ...VARIANTS_FOR_MEDIUM_TEXT] as const

/**
 * Returns a function that chooses the size of a card's text. Long texts are smaller, so that they don't overlap the
 * note. `reservedWidth`: width that an icon or padding beside the text takes up.
 */
export function useCardTextVariant() {
  const { width, height } = useWindowDimensions()
  const isLow = useIsLowWindow()
  const textScale = useTextScale()
  // Estimates are enough to choose a text size. `practiceLayout` calculates the exact size of a card. On tablets, the
  // window's height limits the width of the card.
  const cardWidth = Math.min(width - 88, 0.55 * height)
  const textWidth = cardWidth - 2 * spacing[isLow ? 16 : 40]
  const textHeight = 0.57 * height - 198
  return (text: string, reservedWidth = 0) => {
    const textArea = { width: textWidth - reservedWidth, height: textHeight }
    return fittingVariant(text, textArea, getVariants(text), textScale)
  }
}

function getVariants({ length }: string) {
  if (length > 100) return VARIANTS_FOR_LONG_TEXT
  return length > 60 ? VARIANTS_FOR_MEDIUM_TEXT : VARIANTS_FOR_SHORT_TEXT
}

const styles = StyleSheet.create({
  middle: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: spacing[40],
  },
  note: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    minHeight: spacing[80],
    alignItems: 'center',
    justifyContent: 'center',
    padding: spacing[40],
  },
  // The text is centered in the space above the note.
  lowMiddle: { paddingHorizontal: spacing[16], paddingBottom: spacing[48] },
  lowNote: { padding: spacing[16] },
  text: { textAlign: 'center' },
})
