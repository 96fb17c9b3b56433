import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/AppText'
import { Button } from '@/design/Button'

const MEDIUM_BUTTON_H_PADDING = 80

type Props = {
  onPress: () => void
  disabled: boolean
  /** 0 "Start", 1 "Starting". */
  flipProgress: SharedValue<number>
}

/** As wide as its label, also while one label turns into the other. */
export function StartButton({ onPress, disabled, flipProgress }: Props) {
  const { t } = useLocalization()
  const [startWidth, setStartWidth] = useState(0)
  const [startingWidth, setStartingWidth] = useState(0)
  const isMeasured = startWidth > 0 && startingWidth > 0

  const widthStyle = useAnimatedStyle(() =>
    isMeasured
      ? {
          width:
            interpolate(flipProgress.get(), [0, 1], [startWidth, startingWidth], 'clamp') + MEDIUM_BUTTON_H_PADDING,
        }
      : {},
  )
  return (
    <>
      <MeasuredLabel text={t('common.start')} onWidth={setStartWidth} />
      <MeasuredLabel text={t('common.starting')} onWidth={setStartingWidth} />
      <Button
        disabled={disabled}
        onPress={onPress}
        // The first width is for a home that comes back into view: until something moves, it has no animated one.
        style={[isMeasured && { width: startWidth + MEDIUM_BUTTON_H_PADDING }, widthStyle]}
        flipProgress={isMeasured ? flipProgress : undefined}
        flipChildren={t('common.starting')}
      >
        {t('common.start')}
      </Button>
    </>
  )
}

/** Under another screen it has no width, and keeps the one that it had. */
function MeasuredLabel({ text, onWidth }: { text: string; onWidth: (width: number) => void }) {
  return (
    <View
      aria-hidden
      style={styles.measured}
      onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && onWidth(layout.width)}
    >
      <AppText variant="bodyLabelL" numberOfLines={1}>
        {text}
      </AppText>
    </View>
  )
}

const styles = StyleSheet.create({
  measured: { position: 'absolute', top: 0, left: 0, opacity: 0, pointerEvents: 'none' },
})
