/*
 * Changes the display name through a bottom sheet, in two steps. Saving puts the trimmed name into
 * a ref and closes the sheet. Only when the sheet reports that it has closed does the name go on
 * to `saveDisplayName`. Closing the sheet in another way leaves the ref empty, so nothing is
 * saved.
 */
import { type RefObject, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { saveDisplayName } from '@/core/account/saveDisplayName'
import { useAuth } from '@/core/account/useAuth'
import { useLocalization } from '@/core/texts/useLocalization'
import { BottomSheet, type BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { BottomSheetFooter } from '@/design/sheet/BottomSheetFooter'
import { BottomSheetHeader } from '@/design/sheet/BottomSheetHeader'
import { AppTextInput } from '@/design/text/AppTextInput'
import { colors, radius, spacing, textStyles } from '@/design/tokens'
import { SettingsValueRow } from '../rows/SettingsRow'
import { SettingsGroup, SettingsPage } from '../SettingsPage'

const EMPTY_VALUE = '—'

/** Shows the learner's name and e-mail address. The name can be changed. */
export function AccountScreen() {
  const { t } = useLocalization()
  const { user } = useAuth()
  const sheet = useRef<BottomSheetHandle>(null)
  // Empty if there is no user or no name. The row then shows the dash, while the sheet's field
  // stays empty and shows its placeholder.
  const name = user?.display_name ?? ''

  return (
    <SettingsPage title={t('new.settings.account')}>
      <SettingsGroup>
        <SettingsValueRow
          label={t('settings.account.name')}
          value={name || EMPTY_VALUE}
          onPress={() => sheet.current?.present()}
        />
        <SettingsValueRow label={t('settings.account.email')} value={user?.email || EMPTY_VALUE} selectable />
      </SettingsGroup>
      <NameSheet ref={sheet} name={name} onRename={saveDisplayName} />
    </SettingsPage>
  )
}

type NameSheetProps = {
  /**
   * Created by the screen, which opens the sheet with it. The sheet uses the same ref to close
   * itself.
   */
  ref: RefObject<BottomSheetHandle | null>
  name: string
  /** Called with the new name after the sheet has closed. */
  onRename: (name: string) => void
}

/**
 * Stays mounted while the sheet is closed, so what was typed would survive until the next opening
 * if `onDismiss` didn't clear it.
 */
function NameSheet({ ref, name, onRename }: NameSheetProps) {
  const { t } = useLocalization()
  /** What the learner has typed since the sheet was opened. */
  const [text, setText] = useState<string>()
  // Carries the name from `save` to `onDismiss`. A ref is enough, because nothing on the screen
  // shows it. `undefined` means that there is nothing to save.
  const newName = useRef<string>(undefined)

  // Closes the sheet in every case, but keeps only a name that is new and not blank. With the name
  // "Ana", typing " Ana " or only spaces just closes the sheet.
  function save(typedName: string) {
    const trimmedText = typedName.trim()
    if (trimmedText && trimmedText !== name) newName.current = trimmedText
    void ref.current?.dismiss()
  }

  // Runs after a save and after a cancel alike. If the ref were kept, the next cancel would send
  // the old name again. If the text were kept, it would hide the current name at the next opening.
  function onDismiss() {
    if (newName.current) onRename(newName.current)
    newName.current = undefined
    setText(undefined)
  }

  // `text ?? name` falls back only while nothing has been typed. A field that the learner has
  // emptied holds '' and stays empty, where `||` would bring the old name back.
  return (
    <BottomSheet
      ref={ref}
      header={<BottomSheetHeader title={t('settings.account.changeName')} onClose={() => ref.current?.dismiss()} />}
      footer={<BottomSheetFooter buttonLabel={t('common.save')} onPress={() => save(text ?? name)} />}
      onDismiss={onDismiss}
    >
      <View style={styles.box}>
        <AppTextInput
          variant="bodyTextL"
          value={text ?? name}
          onChangeText={setText}
          onSubmitEditing={({ nativeEvent }) => save(nativeEvent.text)}
          // Keeps the keyboard open until the sheet has closed. If both closed together, the sheet would stop halfway.
          submitBehavior="submit"
          placeholder={t('onboarding.name.placeholder')}
          returnKeyType="done"
          autoFocus
          autoCorrect={false}
          autoCapitalize="words"
          autoComplete="name"
          textContentType="name"
          style={[styles.input, textStyles.primary]}
        />
      </View>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  box: { borderRadius: radius.small, backgroundColor: colors.surfaces.overlay },
  input: { padding: spacing[16], textAlign: 'center' },
})
