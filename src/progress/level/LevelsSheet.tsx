/*
 * Draws a bottom sheet with one line for each entry of LEVELS, in the order of that array, and
 * highlights the entry that equals `current`. The parent owns the ref: the sheet attaches its
 * handle to it, and both the header's close button and the footer button dismiss the sheet through
 * that handle.
 */
import type { RefObject } from 'react'
import { StyleSheet, View } from 'react-native'
import { LEVELS } from '@/core/constants'
import { useLocalization } from '@/core/texts/useLocalization'
import { BottomSheet, type BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { BottomSheetFooter } from '@/design/sheet/BottomSheetFooter'
import { BottomSheetHeader } from '@/design/sheet/BottomSheetHeader'
import { AppText } from '@/design/text/AppText'
import { spacing, textStyles } from '@/design/tokens'

/**
 * `current` is compared with `===`, so a value that is not in LEVELS highlights no line.
 */
type Props = { ref: RefObject<BottomSheetHandle | null>; current: number }

/** Lists all levels. */
export function LevelsSheet({ ref, current }: Props) {
  const { t } = useLocalization()
  // While the ref is still null, a press does nothing.
  const dismiss = () => ref.current?.dismiss()
  return (
    <BottomSheet
      ref={ref}
      header={<BottomSheetHeader title={t('settings.level.detail.levels')} onClose={dismiss} />}
      footer={<BottomSheetFooter buttonLabel={t('common.gotIt')} onPress={dismiss} />}
    >
      <View style={styles.levels}>
        {LEVELS.map((level) => (
          <AppText
            key={level}
            variant="bodyLabelL"
            style={[styles.level, level === current ? textStyles.primary : textStyles.secondary]}
          >
            {level} - {t(`settings.level.detail.${level}`)}
          </AppText>
        ))}
      </View>
    </BottomSheet>
  )
}

const styles = StyleSheet.create({
  levels: { gap: spacing[4] },
  level: { lineHeight: 32 },
})
