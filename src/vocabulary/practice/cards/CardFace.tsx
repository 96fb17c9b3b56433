import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '@/design/AppText'
import { colors, layoutStyles, spacing } from '@/design/tokens'

type Props = {
  /** In the middle of the card. */
  children: ReactNode
  /** At its lower edge. */
  note: ReactNode
}

export function CardFace({ children, note }: Props) {
  return (
    <View style={layoutStyles.flex1}>
      <View style={styles.middle}>{children}</View>
      <View style={styles.note}>{note}</View>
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

/** The more there is to read, the smaller: so a whole sentence stays clear of the note on a low phone, too. */
export function cardTextVariant(text: string) {
  if (text.length > 100) return 'headingM'
  return text.length > 60 ? 'headingL' : 'headingXl'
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
  text: { textAlign: 'center' },
})
