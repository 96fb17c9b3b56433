/*
 * Shows the learner's name and email and lets them change the name in a sheet. The typed text
 * lives in local state, apart from the saved name, so closing the sheet without saving changes
 * nothing. The submit key of the keyboard and the save button share one handler, which closes the
 * sheet first and saves afterwards.
 */
import { useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import { saveDisplayName } from '@/core/account/saveDisplayName'
import { useAuth } from '@/core/account/useAuth'
import { useLocalization } from '@/core/texts/useLocalization'
import { useOneAtATime } from '@/design/press/useOneAtATime'
import { BlueButton } from '../controls/BlueButton'
import { Sheet, type SheetHandle } from '../controls/Sheet'
import { SheetTextInput } from '../controls/SheetTextInput'
import { StyledText } from '../controls/StyledText'
import { SettingsGroup, SettingsPage, SettingsRow } from './SettingsPage'

/**
 * Stands for a missing name or email and also for an empty one, because `||` replaces both.
 */
const NO_VALUE = '—'

export function Account() {
  const { t } = useLocalization()
  const { user } = useAuth()
  const sheet = useRef<SheetHandle>(null)
  const name = user?.display_name ?? ''
  const [typedName, setTypedName] = useState('')

  // Fills the input from the saved name on each opening, so text from an abandoned edit does not
  // come back.
  function openNameSheet() {
    setTypedName(name)
    sheet.current?.present()
  }
  // Takes the text as an argument because the submit key passes the text of its own event, while
  // the button passes the state.
  const closeAndSave = useOneAtATime(async (newName: string) => {
    await sheet.current?.dismiss()
    const trimmed = newName.trim()
    // With the saved name "Ana", typing " Ana " sends nothing. Spaces alone trim to an empty
    // string and are skipped too, so the name can't be cleared here.
    if (trimmed && trimmed !== name) void saveDisplayName(trimmed)
  })

  return (
    <SettingsPage title={t('settings.account')}>
      <SettingsGroup>
        <SettingsRow wraps label={t('settings.account.name')} onPress={openNameSheet}>
          <StyledText numberOfLines={1} adjustsFontSizeToFit color="primary" style={styles.value}>
            {name || NO_VALUE}
          </StyledText>
        </SettingsRow>
        <SettingsRow wraps label={t('settings.account.email')}>
          <StyledText selectable numberOfLines={1} adjustsFontSizeToFit color="dark-grey" style={styles.value}>
            {user?.email || NO_VALUE}
          </StyledText>
        </SettingsRow>
      </SettingsGroup>
      <Sheet ref={sheet} label={t('settings.account.changeName')} style={styles.sheet}>
        <StyledText type="smallTitle" style={styles.centered}>
          {t('settings.account.changeName')}
        </StyledText>
        <SheetTextInput
          autoFocus
          value={typedName}
          onChangeText={setTypedName}
          onSubmitEditing={({ nativeEvent }) => void closeAndSave(nativeEvent.text)}
          // Keeps the keyboard open until the sheet has closed. If both closed together, the sheet would stop halfway.
          submitBehavior="submit"
          placeholder={t('onboarding.name.placeholder')}
          returnKeyType="done"
          autoCorrect={false}
          autoCapitalize="words"
          autoComplete="name"
          style={styles.centered}
        />
        <BlueButton small onPress={() => void closeAndSave(typedName)}>
          {t('common.save')}
        </BlueButton>
      </Sheet>
    </SettingsPage>
  )
}

const styles = StyleSheet.create({
  value: { flexShrink: 1, marginLeft: 'auto', textAlign: 'right' },
  sheet: { gap: 20, paddingHorizontal: 20 },
  centered: { textAlign: 'center' },
})
