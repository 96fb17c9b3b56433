/*
 * Lists the help options in a bottom sheet and runs the one that the learner picks. A pick first
 * closes this sheet and then calls the option's `onPick`, which may open another sheet. The close
 * and footer buttons only dismiss.
 */
import type { RefObject } from 'react'
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { Icon, type IconName } from '@/design/icons/Icon'
import { useOneAtATime } from '@/design/press/useOneAtATime'
import { BottomSheet, type BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { BottomSheetFooter } from '@/design/sheet/BottomSheetFooter'
import { BottomSheetHeader } from '@/design/sheet/BottomSheetHeader'
import { colors, spacing } from '@/design/tokens'
import { ModeListItem } from './ModeListItem'

/**
 * `label` is also the React key, so it must be unique among the options.
 */
export type HelpOption = { icon: IconName; label: string; disabled?: boolean; onPick: () => void }

type Props = { ref: RefObject<BottomSheetHandle | null>; options: HelpOption[] }

/** The sheet with the options for a learner who needs help. */
export function HelpSheetInner({ ref, options }: Props) {
  const { t } = useLocalization()
  // Returns the result of the dismissal, which `pickHelp` awaits. If the sheet isn't mounted, this
  // gives undefined and the pick continues at once.
  const dismiss = () => ref.current?.dismiss()
  const pickHelp = useOneAtATime(async ({ onPick }: HelpOption) => {
    // If the dismissal rejects, `onPick` isn't called.
    await dismiss() // iPhones can't open the next sheet before this one has closed
    onPick()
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
        {options.map((option) => (
          <ModeListItem
            key={option.label}
            icon={<Icon name={option.icon} size={20} color={colors.content.primary} />}
            disabled={option.disabled}
            onPress={() => void pickHelp(option)}
          >
            {option.label}
          </ModeListItem>
        ))}
      </View>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({ options: { gap: spacing[8] } })
