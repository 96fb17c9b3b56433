/*
 * Pairs two sources of sound with one kind of button. `usePracticeSpeech` and `useRecordedAnswer`
 * each supply a `status` and a `toggle`, which are spread into a `PlaybackButton`, so the button
 * doesn't need to know what it plays.
 */
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { GesturePressable } from '@/design/press/GesturePressable'
import { AppText } from '@/design/text/AppText'
import { primitive, spacing, textStyles } from '@/design/tokens'
import type { PlayingStatus } from '@/voice/playback/usePlayAudio'
import { SpeakerIcon } from '@/words/SpeakerIcon'
import { usePracticeSpeech } from '../usePracticeSpeech'
import { useRecordedAnswer } from '../useRecordedAnswer'

type Props = {
  text: string
  /** Returns the recording of the learner's latest answer, in Base64. */
  getAnswer: () => string
}

/** Two buttons: one reads the sentence aloud in the tutor's voice, the other plays the learner's answer. */
export function PlaybackButtons({ text, getAnswer }: Props) {
  const { t } = useLocalization()
  // The hooks are called while the JSX is built, so both must run on every render. Showing one of
  // the buttons conditionally here would break React's rule on the order of hooks.
  return (
    <View style={styles.row}>
      <PlaybackButton label={t('common.brimo')} {...usePracticeSpeech(text)} />
      <PlaybackButton label={t('common.you')} {...useRecordedAnswer(getAnswer)} />
    </View>
  )
}

type ButtonProps = { label: string; status: PlayingStatus; toggle: () => void }

/**
 * `label` is both the visible text and the accessible name. The touch area grows by `spacing[8]`
 * on each side, which the row's gap of `spacing[24]` leaves room for without overlap.
 */
function PlaybackButton({ label, status, toggle }: ButtonProps) {
  return (
    <GesturePressable aria-label={label} hitSlop={spacing[8]} onPress={toggle} style={styles.button}>
      <SpeakerIcon status={status} size={20} color={primitive.brand.blue} />
      <AppText variant="bodyLabelM" style={textStyles.brand}>
        {label}
      </AppText>
    </GesturePressable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing[24] },
  button: { flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
})
