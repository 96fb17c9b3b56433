/*
 * Shows the saved option of a setting in a row and, on a press, presents a sheet in which another
 * one can be selected. The selection is local state and reaches `onSave` only through the footer's
 * button, so closing the sheet in another way saves nothing. Texts, options and callbacks come
 * from a `Choice`, which keeps this component independent of the setting it changes.
 */
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { useIsLowWindow } from '@/design/layout/useIsLowWindow'
import { SelectableSurface } from '@/design/press/SelectableSurface'
import { BottomSheet, type BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { BottomSheetFooter } from '@/design/sheet/BottomSheetFooter'
import { BottomSheetHeader } from '@/design/sheet/BottomSheetHeader'
import { AppText } from '@/design/text/AppText'
import { layoutStyles, spacing, textStyles } from '@/design/tokens'
import { SettingsValueRow } from '../rows/SettingsRow'
import type { Choice } from './useTutorChoices'

/** A setting with several options. They open in a sheet, and "Save" applies the selected one. */
export function OptionRow<Option extends string>(props: Choice<Option>) {
  const { label, options, describe, saved, onSave, onSelect, onDismiss } = props
  const { t } = useLocalization()
  const sheet = useRef<BottomSheetHandle>(null)
  const [selected, setSelected] = useState(saved)
  const dismiss = () => sheet.current?.dismiss()

  function open() {
    // `useState` reads `saved` only on the first render, and a closed sheet can leave an unsaved
    // selection behind. If "a" is saved and the learner selects "b" and closes the sheet, this
    // makes it open with "a" again.
    setSelected(saved)
    sheet.current?.present()
  }
  function save() {
    void dismiss()
    // Called even if the selection equals `saved`, and without waiting for the sheet to close.
    onSave(selected)
  }
  return (
    <>
      <SettingsValueRow label={label} value={describe(saved).title} onPress={open} />
      <BottomSheet
        ref={sheet}
        scrollable={useIsLowWindow()}
        maxHeightRatio={0.95}
        onDismiss={onDismiss}
        header={<BottomSheetHeader title={label} onClose={dismiss} />}
        footer={<BottomSheetFooter buttonLabel={t('common.save')} onPress={save} />}
      >
        <View style={styles.options}>
          {options.map((option) => (
            <SelectableSurface
              key={option}
              selected={option === selected}
              onPress={() => {
                // Only the local selection changes here. `onSelect` is for effects that come
                // before saving, such as playing a sample.
                setSelected(option)
                onSelect?.(option)
              }}
            >
              <View style={[layoutStyles.flex1, styles.texts]}>
                <AppText variant="headingS" style={textStyles.primary}>
                  {describe(option).title}
                </AppText>
                <AppText variant="bodyTextS" style={textStyles.secondary}>
                  {describe(option).description}
                </AppText>
              </View>
            </SelectableSurface>
          ))}
        </View>
      </BottomSheet>
    </>
  )
}

const styles = StyleSheet.create({
  options: { gap: spacing[8] },
  texts: { gap: spacing[4] },
})
