import { FadeIn } from 'react-native-reanimated'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useTutorVoice } from '@/core/stores/useUserPreferencesStore'
import { spacing } from '@/design/tokens'
import { PlayingStatus, usePlayAudio } from '@/voice/playback/usePlayAudio'
import { ListenButton } from '@/words/ListenButton'

export const ROW_ENTRANCE = FadeIn.duration(220)

/** Width of the icons, the padding and the sheet's margins beside a word. */
export const RESERVED_WIDTH = 172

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
