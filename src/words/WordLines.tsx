import { StyleSheet, View } from 'react-native'
import { AppText } from '@/design/text/AppText'
import { useLongWordStyle } from '@/design/text/useLongWordStyle'
import { layoutStyles, spacing, textStyles } from '@/design/tokens'
import { typeScale } from '@/design/type'

export const LINE_GAP = spacing[4]

type WordLinesProps = {
  word: string
  romanization?: string | false
  translation: string | null
  /** Width of everything beside the lines, from one edge of the window to the other. */
  reservedWidth: number
  /** Limits the word only. */
  numberOfLines?: number
}

/** A saved or suggested word above its translation. Words that are longer than a line get smaller letters. */
export function WordLines({ word, romanization, translation, reservedWidth, numberOfLines }: WordLinesProps) {
  const wordStyle = useLongWordStyle(word, typeScale.bodyLabelL, reservedWidth)
  const translationStyle = useLongWordStyle(translation ?? '', typeScale.bodyLabelL, reservedWidth)
  return (
    <View style={[layoutStyles.flex1, styles.lines]}>
      <AppText numberOfLines={numberOfLines} style={[wordStyle, textStyles.primary]}>
        {word}
      </AppText>
      {romanization && (
        <AppText variant="bodyTextS" style={textStyles.secondary}>
          {romanization}
        </AppText>
      )}
      {translation && <AppText style={[translationStyle, textStyles.secondary]}>{translation}</AppText>}
    </View>
  )
}

const styles = StyleSheet.create({
  // Aligns words of right-to-left scripts with their translations.
  lines: { alignItems: 'flex-start', gap: LINE_GAP },
})
