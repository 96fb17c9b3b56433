import { useEffect } from 'react'
import { TEACHING_STYLES, VOICES } from '@/core/constants'
import type { LanguagePreferences } from '@/core/records/user'
import { useUserActiveLanguage, useUserLanguages } from '@/core/stores/useUserLanguagesStore'
import { useUserPreferencesStore } from '@/core/stores/useUserPreferencesStore'
import { getLanguageSettings } from '@/core/texts/languages'
import { useLocalization } from '@/core/texts/useLocalization'
import { VOICE_PREVIEW_AUDIO } from '@/core/voicePreviews'
import { interruptPlayback } from '@/voice/audioPlayback'
import { playBrimoLocalWav } from '@/voice/localSounds'
import { SettingsToggleRow } from '../rows/SettingsToggleRow'
import { SettingsGroup, SettingsPage } from '../SettingsPage'
import { OptionRow } from './OptionRow'

/** How the tutor speaks and teaches. */
export function PreferencesScreen() {
  const { t } = useLocalization()
  const { preferences, updatePreferences } = useUserPreferencesStore()
  const active = useUserActiveLanguage()?.language
  const languages = useUserLanguages()
  const activeFirst = [...languages].sort((one, other) => Number(other === active) - Number(one === active))
  useMissingPreferences()
  return (
    <SettingsPage title={t('new.settings.preferences')}>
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
      {activeFirst.map((language) => (
        <LanguageGroup key={language} language={language} />
      ))}
    </SettingsPage>
  )
}

/** They are loaded at the start of the app, as a rule. */
function useMissingPreferences() {
  useEffect(() => {
    const { preferences, fetchPreferences } = useUserPreferencesStore.getState()
    if (preferences?.language_preferences === undefined) void fetchPreferences()
  }, [])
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

/** Whether the tutor speaks this language only, and whether its words are also written in Latin letters. */
function LanguageGroup({ language }: { language: string }) {
  const { t, getLocalizedLanguageName } = useLocalization()
  const all = useUserPreferencesStore(({ preferences }) => preferences?.language_preferences)
  const updatePreferences = useUserPreferencesStore((store) => store.updatePreferences)
  const own = all?.[language]
  // The server keeps only the languages that it is sent: until all are known, none may be changed.
  const disabled = all === undefined
  const change = (changes: LanguagePreferences) =>
    updatePreferences({ language_preferences: { ...all, [language]: { ...own, ...changes } } })
  const name = getLocalizedLanguageName(language)
  return (
    <SettingsGroup title={name}>
      {getLanguageSettings(language).needsRomanization && (
        <SettingsToggleRow
          label={t('settings.preferences.showPronunciation')}
          value={own?.romanization_enabled ?? true}
          onValueChange={(romanization_enabled) => change({ romanization_enabled })}
          disabled={disabled}
        />
      )}
      <SettingsToggleRow
        label={t('settings.preferences.teachInLanguage', { language: name })}
        value={own?.immersive_mode ?? false}
        onValueChange={(immersive_mode) => change({ immersive_mode })}
        disabled={disabled}
      />
    </SettingsGroup>
  )
}
