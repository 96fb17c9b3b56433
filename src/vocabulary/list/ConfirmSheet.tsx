/*
 * Asks for confirmation in a bottom sheet that its parent opens through `ref`. Cancelling and the
 * header's close button only dismiss the sheet, while confirming dismisses it first and then calls
 * `onConfirm`.
 */
import type { RefObject } from 'react'
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { Button } from '@/design/press/Button'
import { BottomSheet, type BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { BottomSheetHeader } from '@/design/sheet/BottomSheetHeader'
import { spacing } from '@/design/tokens'

type Props = {
  ref: RefObject<BottomSheetHandle | null>
  title: string
  message: string
  /** Called after the sheet has closed. */
  onConfirm: () => void
}

export function ConfirmSheet({ ref, title, message, onConfirm }: Props) {
  const { t } = useLocalization()
  const dismiss = () => ref.current?.dismiss()

  async function confirm() {
    // Waiting here keeps `onConfirm` from changing the parent, and so the sheet's texts, while the
    // sheet is still closing. With an empty ref there is nothing to wait for, and `onConfirm`
    // still runs.
    await dismiss()
    onConfirm()
  }
  return (
    <BottomSheet
      ref={ref}
      header={<BottomSheetHeader title={title} body={message} onClose={dismiss} />}
      footer={
        <View style={styles.buttons}>
          <Button size="large" onPress={() => void confirm()}>
            {t('common.confirm')}
          </Button>
          <Button size="large" variant="secondary" onPress={dismiss}>
            {t('common.cancel')}
          </Button>
        </View>
      }
    />
  )
}

const styles = StyleSheet.create({ buttons: { gap: spacing[8] } })
