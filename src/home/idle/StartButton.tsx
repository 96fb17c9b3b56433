import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { Button } from '@/design/press/Button'
import { AppText } from '@/design/text/AppText'

const MEDIUM_BUTTON_H_PADDING = 80

type Props = {
  onPress: () => void
  disabled: boolean
  /** 0: "Start". 1: "Starting". */
  flipProgress: SharedValue<number>
}

/** Adapts its width to the label, also while the label changes. */
export function StartButton({ onPress, disabled, flipProgress }: Props) {
  const { t } = useLocalization()
  const [idleLabelWidth, setIdleLabelWidth] = useState(0)
  const [busyLabelWidth, setBusyLabelWidth] = useState(0)
  const isMeasured = idleLabelWidth > 0 && busyLabelWidth > 0

  const widthStyle = useAnimatedStyle(() =>
    isMeasured
      ? {
          width:
            interpolate(flipProgress.get(), [0, 1], [idleLabelWidth, busyLabelWidth], 'clamp') +
            MEDIUM_BUTTON_H_PADDING,
        }
      : {},
  )
  return (
    <>
      <MeasuredLabel text={t('common.start')} onWidth={setIdleLabelWidth} />
      <MeasuredLabel text={t('common.starting')} onWidth={setBusyLabelWidth} />
      <Button
        disabled={disabled}
        onPress={onPress}
        // When the home becomes visible again, `widthStyle` has no effect until its next change. Until then the fixed
        // width applies.
        style={[isMeasured && { width: idleLabelWidth + MEDIUM_BUTTON_H_PADDING }, widthStyle]}
        flipProgress={isMeasured ? flipProgress : undefined}
        flipChildren={t('common.starting')}
      >
        {t('common.start')}
      </Button>
    </>
  )
}

/** Measures the width of a label. Ignores the width 0, which is reported while another screen covers the home. */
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
