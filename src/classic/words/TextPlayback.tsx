/*
 * Lays out a listen button beside a text and, where there is one, its translation. Pressing the
 * button passes the text, the language and the voice to `playTTS`, while `status` from the same
 * hook drives the icon. Both strings go through `keepMarksInLine` for display only, so the speech
 * gets the text just as the caller gave it.
 */
import { StyleSheet, View } from 'react-native'
import type { Voice } from '@/core/constants'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { textStyles } from '@/design/tokens'
import { usePlayAudio } from '@/voice/playback/usePlayAudio'
import { keepMarksInLine } from '@/words/punctuation'
import { GreyBox } from '../controls/GreyBox'
import { StyledText } from '../controls/StyledText'
import { PlaybackIcon } from './PlaybackIcon'

type TextPlaybackProps = { text: string; language: string; voice: Voice; translation?: string | null }

/** A sentence with a button that reads it aloud. */
export function TextPlayback({ text, language, voice, translation }: TextPlaybackProps) {
  const { t } = useLocalization()
  const { playTTS, status } = usePlayAudio()
  return (
    <GreyBox style={styles.box}>
      <PressableFeedback aria-label={t('accessibility.listen')} onPress={() => playTTS(text, language, voice)}>
        <PlaybackIcon outline status={status} size={30} />
      </PressableFeedback>
      <View style={styles.texts}>
        <StyledText>{keepMarksInLine(text)}</StyledText>
        {translation && (
          <StyledText type="small" style={textStyles.secondary}>
            {keepMarksInLine(translation)}
          </StyledText>
        )}
      </View>
    </GreyBox>
  )
}

/**
 * `flex: 1` gives the texts the width that the icon leaves, so a long sentence wraps inside the
 * box.
 */
const styles = StyleSheet.create({
  box: { flexDirection: 'row', gap: 10, padding: 16 },
  texts: { flex: 1, gap: 4, justifyContent: 'center' },
})
