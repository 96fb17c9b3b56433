/*
 * Builds the preferences page from the tutor's choices, two switches that read the store directly,
 * and one group of switches for each language. The controls write their changes through the
 * store's `updatePreferences`. The page keeps no state of its own, so a new value appears only
 * when the store changes.
 */
import { useUserPreferencesStore } from '@/core/stores/useUserPreferencesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { SettingsToggleRow } from '../rows/SettingsToggleRow'
import { SettingsGroup, SettingsPage } from '../SettingsPage'
import { OptionRow } from './OptionRow'
import { useLanguageSwitches } from './useLanguageSwitches'
import { useTutorChoices } from './useTutorChoices'

/** Settings of the conversations with the tutor, and of each language. */
export function PreferencesScreen() {
  const { t } = useLocalization()
  const store = useUserPreferencesStore()
  // `preferences` can be missing, so hands-free mode falls back to off and suggestions to on. The
  // `??` below keeps a stored false, which `||` would turn into true for suggestions.
  const { preferences, updatePreferences } = store
  const { voice, teachingStyle } = useTutorChoices()
  // The JSX below calls the hook `useLanguageSwitches`. An early return above it would change the
  // order of hooks between renders.
  return (
    <SettingsPage title={t('new.settings.preferences')} data={store}>
      <SettingsGroup>
        <OptionRow {...voice} />
        <OptionRow {...teachingStyle} />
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
          {switches.map((toggle) => (
            <SettingsToggleRow key={toggle.label} {...toggle} />
          ))}
        </SettingsGroup>
      ))}
    </SettingsPage>
  )
}
