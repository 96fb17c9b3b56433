import { type RefObject, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { BottomSheet, type BottomSheetHandle } from '@/design/BottomSheet'
import { BottomSheetHeader } from '@/design/BottomSheetHeader'
import { Button } from '@/design/Button'
import { spacing } from '@/design/tokens'

type Props = {
  sheet: RefObject<BottomSheetHandle | null>
  title: string
  message: string
  /** Called once the sheet has gone. */
  onConfirm: () => void
}

export function ConfirmSheet({ sheet, title, message, onConfirm }: Props) {
  const { t } = useLocalization()
  const confirmed = useRef(false)
  const dismiss = () => sheet.current?.dismiss()

  function confirm() {
    confirmed.current = true
    void dismiss()
  }
  function onDismiss() {
    if (confirmed.current) onConfirm()
    confirmed.current = false
  }
  return (
    <BottomSheet
      ref={sheet}
      onDismiss={onDismiss}
      header={<BottomSheetHeader title={title} body={message} onClose={dismiss} />}
      footer={
        <View style={styles.buttons}>
          <Button size="large" onPress={confirm}>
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
