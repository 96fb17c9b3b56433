import { StyleSheet, View } from 'react-native'
import { FadeIn } from 'react-native-reanimated'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useTutorVoice } from '@/core/stores/useUserPreferencesStore'
import { AppText } from '@/design/AppText'
import { layoutStyles, spacing, textStyles } from '@/design/tokens'
import { PlayingStatus, usePlayAudio } from '@/voice/usePlayAudio'
import { ListenButton } from '@/words/ListenButton'

export const ROW_ENTRANCE = FadeIn.duration(220)

type WordLinesProps = { word: string; translation: string | null; numberOfLines?: number }

/** A word above its translation. `numberOfLines` limits the word only. */
export function WordLines({ word, translation, numberOfLines }: WordLinesProps) {
  return (
    <View style={[layoutStyles.flex1, styles.lines]}>
      <AppText variant="bodyLabelL" numberOfLines={numberOfLines} style={textStyles.primary}>
        {word}
      </AppText>
      {translation && (
        <AppText variant="bodyLabelL" style={textStyles.secondary}>
          {translation}
        </AppText>
      )}
    </View>
  )
}

/** A button that reads a word aloud in the tutor's voice. `onListen` is called before the word is played. */
export function SpeakWordButton({ word, onListen }: { word: string; onListen?: () => void }) {
  const { playTTS, status } = usePlayAudio()
  const language = useUserActiveLanguage()?.language
  const voice = useTutorVoice()
  return (
    <ListenButton
      status={status}
      size={20}
      hitSlop={spacing[16]}
      disabled={status !== PlayingStatus.DEFAULT}
      onPress={() => {
        onListen?.()
        if (language) void playTTS(word, language, voice)
      }}
    />
  )
}

const styles = StyleSheet.create({ lines: { alignItems: 'flex-start', gap: spacing[4] } })
