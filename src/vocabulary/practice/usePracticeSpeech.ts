/*
 * Gives a button its playback status and a toggle, and hands the player the speech cache that
 * `useCoachSession` fills with preloaded audio.
 */
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useTutorVoice } from '@/core/stores/useUserPreferencesStore'
import { interruptPlayback } from '@/voice/playback/audioPlayback'
import { PlayingStatus, usePlayAudio } from '@/voice/playback/usePlayAudio'
import { usePracticeSessionStore } from './usePracticeSessionStore'

/** For a button that reads `text` aloud in the tutor's voice. The next press stops it. */
export function usePracticeSpeech(text: string) {
  const { playTTS, status } = usePlayAudio()
  const language = useUserActiveLanguage()?.language
  const voice = useTutorVoice()
  const ttsCache = usePracticeSessionStore((session) => session.ttsCache)
  function toggle() {
    // Any status but the default counts as busy, so a second press interrupts. Without an active
    // language, an idle press does nothing.
    if (status !== PlayingStatus.DEFAULT) interruptPlayback()
    else if (language) void playTTS(text, language, voice, ttsCache)
  }
  return { status, toggle }
}
