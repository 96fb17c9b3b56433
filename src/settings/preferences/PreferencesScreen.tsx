import { TEACHING_STYLES, VOICES } from '@/core/constants'
import { useUserPreferencesStore } from '@/core/stores/useUserPreferencesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { VOICE_PREVIEW_AUDIO } from '@/core/voicePreviews'
import { interruptPlayback } from '@/voice/audioPlayback'
import { playBrimoLocalWav } from '@/voice/localSounds'
import { SettingsToggleRow } from '../rows/SettingsToggleRow'
import { SettingsGroup, SettingsPage } from '../SettingsPage'
import { OptionRow } from './OptionRow'
import { useLanguageSwitches } from './useLanguageSwitches'

/** How the tutor speaks and teaches. */
export function PreferencesScreen() {
  const { t } = useLocalization()
  const { isKnown, preferences, updatePreferences } = useUserPreferencesStore()
  return (
    <SettingsPage title={t('new.settings.preferences')} isKnown={isKnown}>
      <SettingsGroup>
        <VoiceRow />
        <TeachingStyleRow />
        <SettingsToggleRow
          label={t('settings.preferences.handsFreeMode')}
          value={preferences?.hands_free_mode ?? false}
          onValueChange={(hands_free_mode) => updatePreferences({ hands_free_mode })}
        />
        <SettingsToggleRow
          label={t('settings.preferences.suggestWhatToSay')}
          value={preferences?.show_tip ?? true}
          onValueChange={(show_tip) => updatePreferences({ show_tip })}
        />
      </SettingsGroup>
      {useLanguageSwitches().map(({ name, switches }) => (
        <SettingsGroup key={name} title={name}>
          {switches.map((one) => (
            <SettingsToggleRow key={one.label} {...one} />
          ))}
        </SettingsGroup>
      ))}
    </SettingsPage>
  )
}

function VoiceRow() {
  const { t } = useLocalization()
  const { preferences, updatePreferences } = useUserPreferencesStore()
  return (
    <OptionRow
      label={t('settings.preferences.brimoVoice')}
      options={VOICES}
      describe={(voice) => ({
        title: t(`settings.preferences.voiceOptions.${voice}.title`),
        description: t(`settings.preferences.voiceOptions.${voice}.description`),
      })}
      saved={preferences?.tutor_voice ?? 'sage'}
      onSave={(tutor_voice) => updatePreferences({ tutor_voice })}
      onTry={(voice) => {
        interruptPlayback()
        void playBrimoLocalWav(VOICE_PREVIEW_AUDIO[voice])
      }}
      onDismiss={interruptPlayback}
    />
  )
}

function TeachingStyleRow() {
  const { t } = useLocalization()
  const { preferences, updatePreferences } = useUserPreferencesStore()
  return (
    <OptionRow
      label={t('settings.preferences.teachingStyle')}
      options={TEACHING_STYLES}
      describe={(style) => ({
        title: t(`settings.preferences.teachingStyleOptions.${style}.title`),
        description: t(`settings.preferences.teachingStyleOptions.${style}.description`),
      })}
      saved={preferences?.teaching_style ?? 'balanced'}
      onSave={(teaching_style) => updatePreferences({ teaching_style })}
    />
  )
}
