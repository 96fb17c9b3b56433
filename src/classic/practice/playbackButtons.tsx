/*
 * Offers two buttons for comparing answers by ear: one speaks a given text, the other plays what
 * the learner recorded. Each gets a status and a `toggle` from its own playback hook, turns the
 * status into an icon, and leaves the drawing to a shared button. The one for the recording takes
 * the voice room from the exercise provider and works only inside it.
 */
import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { usePracticeSpeech } from '@/vocabulary/practice/usePracticeSpeech'
import { useRecordedAnswer } from '@/vocabulary/practice/useRecordedAnswer'
import { useVocabExercise } from '@/vocabulary/practice/VocabExerciseProvider'
import { PlayingStatus } from '@/voice/playback/usePlayAudio'
import { CircularLoader } from '../controls/CircularLoader'
import { Ionicons } from '../controls/icons/Ionicons'
import { StyledText } from '../controls/StyledText'

const ICON = 24

/** Reads the right answer aloud in the tutor's voice. */
export function PlayBrimoResponse({ text }: { text: string }) {
  const { t } = useLocalization()
  const { status, toggle } = usePracticeSpeech(text)
  // The icon has three states: a spinner while the speech loads, a speaker when idle, and a stop
  // sign in any other state. The button stays enabled throughout, so a second tap reaches `toggle`
  // as well.
  const isIdle = status === PlayingStatus.DEFAULT
  return (
    <PlaybackButton
      label={t('common.brimo')}
      onPress={toggle}
      icon={
        status === PlayingStatus.LOADING ? (
          <CircularLoader color="black" />
        ) : (
          <Ionicons name={isIdle ? 'volume-medium' : 'stop'} size={ICON} />
        )
      }
    />
  )
}

/** Plays the recording of the learner's answer. */
export function PlayUserResponse() {
  const { t } = useLocalization()
  const { livekit } = useVocabExercise()
  // The function is handed over, not its result, so the hook decides when to fetch the audio. It
  // is passed without its object and therefore has to work without `this`.
  const { status, toggle } = useRecordedAnswer(livekit.getUserAudioBase64)
  // Only actual playing shows the stop sign. Every other status, loading included, keeps the
  // person icon.
  return (
    <PlaybackButton
      label={t('speak.conversation.you')}
      onPress={toggle}
      icon={<Ionicons name={status === PlayingStatus.PLAYING ? 'stop' : 'person'} size={ICON} />}
    />
  )
}

/**
 * Knows nothing about playback: the caller chooses the icon for the current status, and the label
 * stays the same in all of them.
 */
function PlaybackButton({ label, icon, onPress }: { label: string; icon: ReactNode; onPress: () => void }) {
  return (
    <PressableFeedback hitSlop={8} onPress={onPress} style={styles.button}>
      {icon}
      <StyledText type="bold">{label}</StyledText>
    </PressableFeedback>
  )
}

const styles = StyleSheet.create({ button: { flexDirection: 'row', alignItems: 'center', gap: 8 } })
