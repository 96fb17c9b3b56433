/*
 * Describes the tutor's voice and teaching style as two `Choice` objects, which an option row can
 * show and save without knowing the setting. Both read the saved option from the user's
 * preferences and write a new one back through `updatePreferences`. Only the voice has effects
 * before saving: selecting one plays a sample, and closing the sheet calls `interruptPlayback`.
 */
import { TEACHING_STYLES, VOICES, type Voice } from '@/core/constants'
import { useUserPreferencesStore } from '@/core/stores/useUserPreferencesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { VOICE_PREVIEW_AUDIO } from '@/core/voicePreviews'
import { interruptPlayback } from '@/voice/playback/audioPlayback'
import { playBrimoLocalWav } from '@/voice/playback/localSounds'

/**
 * The type parameter ties the options, the saved value and the callbacks together, so one setting
 * can't receive an option of another.
 */
export type Choice<Option extends string> = {
  label: string
  options: readonly Option[]
  describe: (option: Option) => { title: string; description: string }
  saved: Option
  onSave: (option: Option) => void
  /** Called when the learner selects an option, before they save it. */
  onSelect?: (option: Option) => void
  /** Called when the sheet closes, with or without a new choice. */
  onDismiss?: () => void
}

/** Returns the options for the tutor's voice and teaching style. Selecting a voice plays a sample. */
export function useTutorChoices() {
  const { t } = useLocalization()
  // While no preference is stored, the rows show "sage" and "balanced". These fallbacks are not
  // written to the store unless the learner saves them.
  const { preferences, updatePreferences } = useUserPreferencesStore()
  const voice: Choice<Voice> = {
    label: t('settings.preferences.brimoVoice'),
    options: VOICES,
    // The text keys are built from the option, for example
    // `settings.preferences.voiceOptions.sage.title`. A new voice therefore needs both texts, and
    // an entry in `VOICE_PREVIEW_AUDIO`.
    describe: (option) => ({
      title: t(`settings.preferences.voiceOptions.${option}.title`),
      description: t(`settings.preferences.voiceOptions.${option}.description`),
    }),
    saved: preferences?.tutor_voice ?? 'sage',
    onSave: (tutor_voice) => void updatePreferences({ tutor_voice }),
    onSelect: (option) => void playBrimoLocalWav(VOICE_PREVIEW_AUDIO[option]),
    onDismiss: interruptPlayback,
  }
  const teachingStyle: Choice<(typeof TEACHING_STYLES)[number]> = {
    label: t('settings.preferences.teachingStyle'),
    options: TEACHING_STYLES,
    describe: (option) => ({
      title: t(`settings.preferences.teachingStyleOptions.${option}.title`),
      description: t(`settings.preferences.teachingStyleOptions.${option}.description`),
    }),
    saved: preferences?.teaching_style ?? 'balanced',
    onSave: (teaching_style) => void updatePreferences({ teaching_style }),
  }
  return { voice, teachingStyle }
}
