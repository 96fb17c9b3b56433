/*
 * Draws the pills as SVG next to the translated app name. Everything except the gap is derived
 * from `width`, so the logo scales as a whole.
 */
import { StyleSheet, View } from 'react-native'
import Svg, { Rect } from 'react-native-svg'
import { useLocalization } from '@/core/texts/useLocalization'
import { primitive } from '@/design/tokens'
import { FONT_WEIGHTS } from './fonts'
import { StyledText } from './StyledText'

const RATIO = 5.08
const { blue, yellow, pink } = primitive.brand

/** The tutor's four pills and the app's name. */
export function Logo({ width }: { width: number }) {
  const { t } = useLocalization()
  // A width of 254 gives a height of 50, a drawing of 100 by 50 and a font size of 47.5. The
  // drawing keeps the 2:1 ratio of its view box. The text ignores the system's font scale, or it
  // would outgrow this fixed box.
  const height = width / RATIO
  return (
    <View style={[styles.logo, { width, height }]}>
      <Svg width={height * 2} height={height} viewBox="0 0 48 24">
        <Rect x={0} y={4} width={10} height={16} rx={5} fill={blue} />
        <Rect x={12.6} y={1} width={10} height={22} rx={5} fill={yellow} />
        <Rect x={25.2} y={1} width={10} height={22} rx={5} fill={pink} />
        <Rect x={37.8} y={7} width={10} height={10} rx={5} fill={blue} />
      </Svg>
      <StyledText
        maxFontSizeMultiplier={1}
        style={{ fontFamily: FONT_WEIGHTS.bold, fontSize: height * 0.95, lineHeight: height * 1.05 }}
      >
        {t('common.appName')}
      </StyledText>
    </View>
  )
}

const styles = StyleSheet.create({ logo: { flexDirection: 'row', alignItems: 'center', gap: 6 } })
