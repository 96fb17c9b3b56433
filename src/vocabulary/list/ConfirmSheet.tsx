import { type RefObject, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { BottomSheet, type BottomSheetHandle } from '@/design/BottomSheet'
import { BottomSheetHeader } from '@/design/BottomSheetHeader'
import { Button } from '@/design/Button'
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
  const confirmed = useRef(false)
  const dismiss = () => ref.current?.dismiss()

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
      ref={ref}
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
