import type { RefObject } from 'react'
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { BottomSheet, type BottomSheetHandle } from '@/design/BottomSheet'
import { BottomSheetFooter } from '@/design/BottomSheetFooter'
import { BottomSheetHeader } from '@/design/BottomSheetHeader'
import { Icon } from '@/design/Icon'
import { colors, spacing } from '@/design/tokens'
import { useOneAtATime } from '@/design/useOneAtATime'
import type { HelpKey, HelpOption } from './helpOptions'
import { ModeListItem } from './ModeListItem'

type Props = {
  ref: RefObject<BottomSheetHandle | null>
  options: HelpOption[]
  onPickHelp: (key: HelpKey) => void
}

/** The sheet with the options for a learner who needs help. */
export function HelpSheetInner({ ref, options, onPickHelp }: Props) {
  const { t } = useLocalization()
  const dismiss = () => ref.current?.dismiss()
  const pickHelp = useOneAtATime(async (key: HelpKey) => {
    await dismiss() // iPhones can't open the next sheet before this one has closed
    onPickHelp(key)
  })
  return (
    <BottomSheet
      ref={ref}
      header={
        <BottomSheetHeader
          title={t('new.conversation.help.title')}
          body={t('new.conversation.help.body')}
          onClose={dismiss}
        />
      }
      footer={<BottomSheetFooter buttonLabel={t('new.conversation.keepGoing')} onPress={dismiss} />}
    >
      <View style={styles.options}>
        {options.map(({ key, icon, label, disabled }) => (
          <ModeListItem
            key={key}
            icon={<Icon name={icon} size={20} color={colors.content.primary} />}
            disabled={disabled}
            onPress={() => void pickHelp(key)}
          >
            {label}
          </ModeListItem>
        ))}
      </View>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({ options: { gap: spacing[8] } })
