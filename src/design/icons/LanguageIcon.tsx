/*
 * Shows a language as its own SVG markup or as a letter on a grey tile, in the same given size. A
 * null or empty `iconSvg` counts as none.
 */
import { StyleSheet, View } from 'react-native'
import { SvgMarkup } from '@/platform/drawing/SvgMarkup'
import { AppText } from '../text/AppText'

type LanguageIconProps = { iconSvg?: string | null; language?: string; width: number; height: number }

/** The icon of a language or, without one, the first letter of its name. */
export function LanguageIcon({ iconSvg, language, width, height }: LanguageIconProps) {
  // The markup gets the longer side as its size, and the view clips what sticks out: in a box of
  // 40 by 30 it is drawn at 40.
  if (iconSvg) {
    return (
      <View style={{ width, height, overflow: 'hidden' }}>
        <SvgMarkup markup={iconSvg} size={Math.max(width, height)} />
      </View>
    )
  }
  // "spanish" gives "S"; a missing or empty name gives "?".
  return (
    <View style={[styles.letter, { width, height }]}>
      <AppText style={styles.text}>{language?.[0]?.toUpperCase() ?? '?'}</AppText>
    </View>
  )
}

const styles = StyleSheet.create({
  letter: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9999,
    backgroundColor: '#E9E9E9',
  },
  text: { fontFamily: 'Lexend-Medium', fontSize: 17 },
})
