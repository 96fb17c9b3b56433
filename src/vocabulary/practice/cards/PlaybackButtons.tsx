import { randomUUID } from 'expo-crypto'
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { captureWarning } from '@/core/report'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/AppText'
import { GesturePressable } from '@/design/GesturePressable'
import { primitive, spacing, textStyles } from '@/design/tokens'
import { addAudioPlaybackFinishedListener, interruptPlayback, playWebRTCRecordedAudio } from '@/voice/audioPlayback'
import { PlayingStatus } from '@/voice/usePlayAudio'
import { SpeakerIcon } from '@/words/SpeakerIcon'
import { usePracticeSpeech } from './usePracticeSpeech'

type Props = {
  text: string
  /** What the learner said, as the voice room recorded it. */
  getAnswer: () => string
}

/** The tutor's way to say it, and the learner's own. */
export function PlaybackButtons({ text, getAnswer }: Props) {
  const { t } = useLocalization()
  return (
    <View style={styles.row}>
      <PlaybackButton label={t('common.brimo')} {...usePracticeSpeech(text)} />
      <PlaybackButton label={t('common.you')} {...useRecording(getAnswer)} />
    </View>
  )
}

type ButtonProps = { label: string; status: PlayingStatus; toggle: () => void }

function PlaybackButton({ label, status, toggle }: ButtonProps) {
  return (
    <GesturePressable aria-label={label} hitSlop={spacing[8]} onPress={toggle} style={styles.button}>
      <SpeakerIcon status={status} size={20} color={primitive.brand.blue} />
      <AppText variant="bodyLabelM" style={textStyles.accent}>
        {label}
      </AppText>
    </GesturePressable>
  )
}

function useRecording(getAnswer: () => string) {
  const [isPlaying, setPlaying] = useState(false)
  const playing = useRef<string>(undefined)
  useEffect(() => {
    const finished = addAudioPlaybackFinishedListener(({ id }) => {
      if (id === playing.current) setPlaying(false)
    })
    return () => finished.remove()
  }, [])

  function toggle() {
    if (isPlaying) return interruptPlayback()
    const answer = getAnswer()
    if (!answer) return captureWarning('[UserPlaybackButton] empty audio buffer at tap — nothing to play')
    playing.current = randomUUID()
    setPlaying(true)
    playWebRTCRecordedAudio(playing.current, answer)
  }
  return { status: isPlaying ? PlayingStatus.PLAYING : PlayingStatus.DEFAULT, toggle }
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: spacing[24] },
  button: { flexDirection: 'row', alignItems: 'center', gap: spacing[8] },
})
