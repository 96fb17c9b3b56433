import { type ReactNode, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'
import { AppText } from '@/design/text/AppText'
import { textStyles } from '@/design/tokens'
import { typeScale } from '@/design/type'
import { CounterAnimatedText } from './CounterAnimatedText'
import { DEFAULT_COUNTER_FONT_SIZE, getEstimatedDigitWidth, getVisibleDigitCount } from './digits'
import { useStreakLabel } from './useStreakTexts'

const DESIGN_WIDTH = 251
const DESIGN_HEIGHT = 320
const DIGIT_HEIGHT = 130
const MAX_COUNT_WIDTH = 190
const TEXT_BOTTOM = 48
const LABEL_GAP = 8

type Props = {
  /** The number that is shown. It counts up to `to`. */
  count: SharedValue<number>
  /** Length of the streak in days. It determines the size of the digits, which must not change while they count. */
  to: number
  flame: ReactNode
  style?: StyleProp<ViewStyle>
}

/** A flame with the number of days in its lower half. It is as large as its container allows. */
export function StreakHero({ count, to, flame, style }: Props) {
  const label = useStreakLabel()(to)
  const [scale, setScale] = useState(0)
  return (
    <View
      style={[styles.place, style]}
      onLayout={({ nativeEvent: { layout } }) =>
        setScale(Math.min(layout.width / DESIGN_WIDTH, layout.height / DESIGN_HEIGHT))
      }
    >
      {scale > 0 && (
        <View
          accessible
          role="img"
          aria-label={`${to} ${label}`}
          style={{ width: DESIGN_WIDTH * scale, height: DESIGN_HEIGHT * scale }}
        >
          {flame}
          <Count count={count} to={to} label={label} scale={scale} />
        </View>
      )}
    </View>
  )
}

type CountProps = { count: SharedValue<number>; to: number; label: string; scale: number }

function Count({ count, to, label, scale }: CountProps) {
  const counterScale = getCounterScale(to)
  const fontSize = Math.round(DEFAULT_COUNTER_FONT_SIZE * counterScale)
  const digitHeight = Math.round(DIGIT_HEIGHT * counterScale)
  const bottom = TEXT_BOTTOM + (DIGIT_HEIGHT - digitHeight) / 2
  const { fontSize: labelSize, lineHeight } = typeScale.bodyLabelM
  return (
    <View style={[styles.text, { bottom: bottom * scale, gap: LABEL_GAP * scale }]}>
      <CounterAnimatedText count={count} fontSize={fontSize * scale} digitHeight={digitHeight * scale} />
      <AppText
        variant="bodyLabelM"
        maxFontSizeMultiplier={1}
        style={[textStyles.inverse, { fontSize: labelSize * scale, lineHeight: lineHeight * scale }]}
      >
        {label}
      </AppText>
    </View>
  )
}

/** Returns a smaller scale for long numbers, so that they fit into the flame. */
function getCounterScale(to: number) {
  const digits = getVisibleDigitCount(to)
  return Math.min(1, MAX_COUNT_WIDTH / (digits * getEstimatedDigitWidth()))
}

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  text: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
})
