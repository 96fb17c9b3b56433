/*
 * Renders the voice, the teaching style, the hands-free mode and the switches that belong to
 * particular languages. Switches hand their new value on at once, whereas the two choices open a
 * sheet and wait for its button. Each choice row keeps its own draft of the option, so the saved
 * value stays untouched while the learner tries others. Hooks supply the options, the texts and
 * the save actions, and the rows only connect them to controls.
 */
import { type ReactNode, useRef, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { useUserPreferencesStore } from '@/core/stores/useUserPreferencesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { useLanguageSwitches } from '@/settings/preferences/useLanguageSwitches'
import { type Choice, useTutorChoices } from '@/settings/preferences/useTutorChoices'
import { BlueButton } from '../controls/BlueButton'
import { ConditionalScrollView } from '../controls/ConditionalScrollView'
import { Sheet, type SheetHandle } from '../controls/Sheet'
import { StyledText } from '../controls/StyledText'
import { SurveyOption, SurveyText } from '../controls/SurveyOption'
import { BrimoVisualizer } from '../tutor/BrimoVisualizer'
import { useBrimoVisualizerStatus } from '../tutor/useBrimoVisualizerStatus'
import { SettingsGroup, SettingsPage, SettingsRow } from './SettingsPage'
import { SettingsSwitch } from './SettingsSwitch'

/** Settings for how the tutor speaks and teaches. */
export function Preferences() {
  const { t } = useLocalization()
  const store = useUserPreferencesStore()
  // `preferences` may be missing, in which case the hands-free switch falls back to off. An update
  // passes only the changed field.
  const { preferences, updatePreferences } = store
  // Each object is spread into a `ChoiceRow` as its props, so both rows work alike. Only the voice
  // row adds a picture.
  const { voice, teachingStyle } = useTutorChoices()
  return (
    <SettingsPage title={t('settings.preferences')} data={store}>
      <SettingsGroup>
        <ChoiceRow {...voice} picture={<SpeakingTutor />} />
        <ChoiceRow {...teachingStyle} />
        <SettingsSwitch
          label={t('settings.preferences.handsFreeMode')}
          value={preferences?.hands_free_mode ?? false}
          onValueChange={(hands_free_mode) => void updatePreferences({ hands_free_mode })}
        />
      </SettingsGroup>
      {useLanguageSwitches().map(({ name, switches }) => (
        <SettingsGroup key={name} title={name}>
          {switches.map((languageSwitch) => (
            <SettingsSwitch key={languageSwitch.label} {...languageSwitch} />
          ))}
        </SettingsGroup>
      ))}
    </SettingsPage>
  )
}

/**
 * Reads the status in a component of its own, so a status change renders just the picture again
 * and not the whole page.
 */
function SpeakingTutor() {
  return <BrimoVisualizer minimizeHeight size={200} status={useBrimoVisualizerStatus()} />
}

/** A row that opens a sheet with the options and their descriptions. Only "Save" stores the chosen option. */
function ChoiceRow<Option extends string>(props: Choice<Option> & { picture?: ReactNode }) {
  const { label, options, describe, saved, onSave, onSelect, onDismiss, picture } = props
  const { t } = useLocalization()
  // Limits the list of options to half of the window, for example 400 in a window 800 high. This
  // leaves room for the picture and the button.
  const { height } = useWindowDimensions()
  const sheet = useRef<SheetHandle>(null)
  // `useState` takes `saved` only on the first render. A value that arrives or changes later gets
  // in here through `open`.
  const [chosen, setChosen] = useState(saved)

  // Discards an earlier draft: if A is saved and the learner picked B but closed the sheet without
  // saving, the sheet starts from A again.
  function open() {
    setChosen(saved)
    sheet.current?.present()
  }
  // Waits until the sheet has closed before it stores the draft. It calls `onSave` even if the
  // option is the same as before.
  async function save() {
    await sheet.current?.dismiss()
    onSave(chosen)
  }
  return (
    <>
      <SettingsRow label={label} onPress={open}>
        <StyledText type="small" color="primary" style={styles.value}>
          {describe(saved).title}
        </StyledText>
      </SettingsRow>
      <Sheet ref={sheet} label={label} onDismiss={onDismiss} enableContentPanningGesture={false} style={styles.sheet}>
        {picture && <View style={styles.picture}>{picture}</View>}
        <View>
          <ConditionalScrollView
            role="radiogroup"
            aria-label={label}
            style={{ maxHeight: height / 2 }}
            contentContainerStyle={styles.options}
          >
            {options.map((option) => (
              <SurveyOption
                key={option}
                selected={option === chosen}
                onPress={() => {
                  // Changes only the draft. The row behind the sheet keeps showing `saved`.
                  setChosen(option)
                  // Optional, and called on each press, before anything is saved. A press on the
                  // option that is already chosen calls it too.
                  onSelect?.(option)
                }}
              >
                <View style={styles.texts}>
                  <SurveyText type="bold">{describe(option).title}</SurveyText>
                  <SurveyText type="small">{describe(option).description}</SurveyText>
                </View>
              </SurveyOption>
            ))}
          </ConditionalScrollView>
        </View>
        <BlueButton small onPress={() => void save()}>
          {t('common.save')}
        </BlueButton>
      </Sheet>
    </>
  )
}

/**
 * `flexShrink` lets a long value in the row give way to the label, and `flex: 1` lets the texts of
 * an option fill the width that is left.
 */
const styles = StyleSheet.create({
  value: { flexShrink: 1, textAlign: 'right' },
  sheet: { gap: 16, paddingHorizontal: 20 },
  picture: { alignItems: 'center' },
  options: { gap: 8 },
  texts: { flex: 1, gap: 2 },
})
