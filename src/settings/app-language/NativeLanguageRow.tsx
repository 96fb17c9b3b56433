/*
 * Connects the settings row, the sheet with the list of languages, and the hook that makes the
 * change. The row opens the sheet through a ref, and a tap on a language hands its name to
 * `changeNativeLanguage`. That call returns to the home and thereby leaves the settings, so the
 * tap handler doesn't close the sheet itself. A tap on the current language does nothing.
 */
import { useRef } from 'react'
import { getNativeLanguages, pinSelectedLanguageFirst } from '@/core/texts/languages'
import { useLocalization } from '@/core/texts/useLocalization'
import { FlagIndicator } from '@/design/icons/FlagIndicator'
import { LANGUAGE_LIST_GAP, LanguageListItem } from '@/design/layout/LanguageListItem'
import { BottomSheet, type BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { BottomSheetHeader } from '@/design/sheet/BottomSheetHeader'
import { SettingsValueRow } from '../rows/SettingsRow'
import { useChangeNativeLanguage } from './useChangeNativeLanguage'

/** Shows the language of the app's texts, and opens a sheet to change it. */
export function NativeLanguageRow() {
  // A language is identified by its `name`: it is compared with `nativeLanguage`, passed to the
  // hook, and translated for display. `id` serves only as the React key.
  const { t, nativeLanguage, getLocalizedLanguageName } = useLocalization()
  const { changeNativeLanguage } = useChangeNativeLanguage()
  const sheet = useRef<BottomSheetHandle>(null)
  // The sheet is a sibling of the row, so this component can stand among the other rows of a
  // `SettingsGroup`.
  return (
    <>
      <SettingsValueRow
        icon="translate"
        label={t('settings.nativeLanguage')}
        value={getLocalizedLanguageName(nativeLanguage)}
        onPress={() => sheet.current?.present()}
      />
      <BottomSheet
        ref={sheet}
        scrollable
        header={
          <BottomSheetHeader
            title={t('settings.nativeLanguage')}
            align="center"
            onClose={() => sheet.current?.dismiss()}
          />
        }
        contentContainerStyle={{ gap: LANGUAGE_LIST_GAP }}
      >
        {pinSelectedLanguageFirst(getNativeLanguages(), nativeLanguage).map(({ id, name, icon_svg }) => (
          <LanguageListItem
            key={id}
            selected={name === nativeLanguage}
            flag={<FlagIndicator iconSvg={icon_svg} language={name} />}
            onPress={() => changeNativeLanguage(name)}
          >
            {getLocalizedLanguageName(name)}
          </LanguageListItem>
        ))}
      </BottomSheet>
    </>
  )
}
