import { type ReactNode, useRef, useState } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { TEACHING_STYLES, VOICES } from '@/core/constants'
import { useUserPreferencesStore } from '@/core/stores/useUserPreferencesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { VOICE_PREVIEW_AUDIO } from '@/core/voicePreviews'
import { useLanguageSwitches } from '@/settings/preferences/useLanguageSwitches'
import { interruptPlayback } from '@/voice/audioPlayback'
import { playBrimoLocalWav } from '@/voice/localSounds'
import { BlueButton } from '../controls/BlueButton'
import { Sheet, type SheetHandle } from '../controls/Sheet'
import { StyledText } from '../controls/StyledText'
import { SurveyOption, SurveyText } from '../controls/SurveyOption'
import { BrimoVisualizer } from '../tutor/BrimoVisualizer'
import { useBrimoVisualizerStatus } from '../tutor/useBrimoVisualizerStatus'
import { SettingsGroup, SettingsPage, SettingsRow } from './SettingsPage'
import { SettingsSwitch } from './SettingsSwitch'

/** How the tutor speaks and teaches. */
export function Preferences() {
  const { t } = useLocalization()
  const { isKnown, preferences, updatePreferences } = useUserPreferencesStore()
  return (
    <SettingsPage title={t('settings.preferences')} isKnown={isKnown}>
      <SettingsGroup>
        <VoiceRow />
        <TeachingStyleRow />
        <SettingsSwitch
          label={t('settings.preferences.handsFreeMode')}
          value={preferences?.hands_free_mode ?? false}
          onValueChange={(hands_free_mode) => void updatePreferences({ hands_free_mode })}
        />
      </SettingsGroup>
      {useLanguageSwitches().map(({ name, switches }) => (
        <SettingsGroup key={name} title={name}>
          {switches.map((one) => (
            <SettingsSwitch key={one.label} {...one} />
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
    <ChoiceRow
      label={t('settings.preferences.brimoVoice')}
      options={VOICES}
      held={preferences?.tutor_voice}
      shownWithout="sage"
      textOf={(voice) => `settings.preferences.voiceOptions.${voice}` as const}
      onTry={(voice) => {
        interruptPlayback()
        void playBrimoLocalWav(VOICE_PREVIEW_AUDIO[voice])
      }}
      onSave={(tutor_voice) => updatePreferences({ tutor_voice })}
      picture={<SpeakingTutor />}
    />
  )
}

function SpeakingTutor() {
  return <BrimoVisualizer minimizeHeight size={200} status={useBrimoVisualizerStatus()} />
}

function TeachingStyleRow() {
  const { t } = useLocalization()
  const { preferences, updatePreferences } = useUserPreferencesStore()
  return (
    <ChoiceRow
      label={t('settings.preferences.teachingStyle')}
      options={TEACHING_STYLES}
      held={preferences?.teaching_style ?? 'balanced'}
      shownWithout="balanced"
      textOf={(style) => `settings.preferences.teachingStyleOptions.${style}` as const}
      onSave={(teaching_style) => updatePreferences({ teaching_style })}
    />
  )
}

type OptionText =
  | `settings.preferences.voiceOptions.${(typeof VOICES)[number]}`
  | `settings.preferences.teachingStyleOptions.${(typeof TEACHING_STYLES)[number]}`

type ChoiceRowProps<Option extends string> = {
  label: string
  options: readonly Option[]
  held: Option | undefined
  shownWithout: Option
  /** The key of its texts. */
  textOf: (option: Option) => OptionText
  onTry?: (option: Option) => void
  onSave: (option: Option) => void
  picture?: ReactNode
}

/** A row whose sheet offers the options, each with a description. Only "Save" keeps a choice. */
function ChoiceRow<Option extends string>(props: ChoiceRowProps<Option>) {
  const { label, options, held, shownWithout, textOf, onTry, onSave, picture } = props
  const { t } = useLocalization()
  const { height } = useWindowDimensions()
  const sheet = useRef<SheetHandle>(null)
  const [chosen, setChosen] = useState(held)

  function open() {
    setChosen(held)
    sheet.current?.present()
  }
  async function save() {
    await sheet.current?.dismiss()
    if (chosen) onSave(chosen)
  }
  return (
    <SettingsRow label={label} onPress={open}>
      <StyledText type="small" color="primary" style={styles.value}>
        {t(`${textOf(held ?? shownWithout)}.title`)}
      </StyledText>
      <Sheet
        ref={sheet}
        label={label}
        onDismiss={interruptPlayback}
        enableContentPanningGesture={false}
        style={styles.sheet}
      >
        {picture && <View style={styles.picture}>{picture}</View>}
        <ScrollView
          role="radiogroup"
          aria-label={label}
          showsVerticalScrollIndicator={false}
          style={{ maxHeight: height / 2 }}
          contentContainerStyle={styles.options}
        >
          {options.map((option) => (
            <SurveyOption
              key={option}
              selected={option === chosen}
              onPress={() => {
                setChosen(option)
                onTry?.(option)
              }}
            >
              <View style={styles.texts}>
                <SurveyText type="bold">{t(`${textOf(option)}.title`)}</SurveyText>
                <SurveyText type="small">{t(`${textOf(option)}.description`)}</SurveyText>
              </View>
            </SurveyOption>
          ))}
        </ScrollView>
        <BlueButton small onPress={() => void save()}>
          {t('common.save')}
        </BlueButton>
      </Sheet>
    </SettingsRow>
  )
}

const styles = StyleSheet.create({
  value: { flexShrink: 1, textAlign: 'right' },
  sheet: { gap: 16, paddingHorizontal: 20 },
  picture: { alignItems: 'center' },
  options: { gap: 8 },
  texts: { flex: 1, gap: 2 },
})
