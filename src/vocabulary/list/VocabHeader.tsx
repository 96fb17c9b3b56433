import { StyleSheet, View } from 'react-native'
import Animated, { FadeInDown, FadeOutUp, LayoutAnimationConfig } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/AppText'
import { Icon, type IconName } from '@/design/Icon'
import { PressableFeedback } from '@/design/PressableFeedback'
import { colors, spacing, textStyles } from '@/design/tokens'

export type VocabTab = 'learning' | 'mastered'

type BrowseProps = {
  tab: VocabTab
  counts: Record<VocabTab, number>
  onTab: (tab: VocabTab) => void
  onAdd: () => void
  onSelect: () => void
}

type SelectProps = {
  tab: VocabTab
  onDelete: () => void
  onMove: () => void
  onDone: () => void
}

type Props = BrowseProps & SelectProps & { selectedCount: number | undefined }

/** Above the words: which of them are shown, or what can be done with those that are selected. */
export function VocabHeader({ selectedCount, ...props }: Props) {
  return (
    <LayoutAnimationConfig skipEntering>
      <View style={styles.header}>
        {selectedCount === undefined ? (
          <Animated.View key="browse" entering={ARRIVAL} exiting={DEPARTURE} style={styles.row}>
            <BrowseControls {...props} />
          </Animated.View>
        ) : (
          <Animated.View key="select" entering={ARRIVAL} exiting={DEPARTURE} style={styles.row}>
            <SelectControls {...props} count={selectedCount} />
          </Animated.View>
        )}
      </View>
    </LayoutAnimationConfig>
  )
}

const SWAP_MS = 140
const ARRIVAL = FadeInDown.duration(SWAP_MS).delay(SWAP_MS)
const DEPARTURE = FadeOutUp.duration(SWAP_MS)

function BrowseControls({ tab, counts, onTab, onAdd, onSelect }: BrowseProps) {
  const { t } = useLocalization()
  const labels = {
    learning: t('new.vocab.learning', { count: counts.learning }),
    mastered: t('new.vocab.mastered', { count: counts.mastered }),
  }
  return (
    <>
      <View role="tablist" style={styles.left}>
        {(['learning', 'mastered'] as const).map((one) => (
          <PressableFeedback
            key={one}
            role="tab"
            aria-selected={one === tab}
            hitSlop={TOUCH_MARGIN}
            onPress={() => onTab(one)}
            style={styles.tab}
          >
            <AppText
              variant="bodyLabelL"
              numberOfLines={1}
              adjustsFontSizeToFit
              style={one === tab ? textStyles.primary : textStyles.secondary}
            >
              {labels[one]}
            </AppText>
          </PressableFeedback>
        ))}
      </View>
      {tab === 'learning' && <IconAction icon="plus" label={t('new.vocab.add')} onPress={onAdd} />}
      {counts[tab] > 0 && <TextAction label={t('new.vocab.select')} onPress={onSelect} />}
    </>
  )
}

function SelectControls({ tab, count, onDelete, onMove, onDone }: SelectProps & { count: number }) {
  const { t } = useLocalization()
  const moveLabel = t(tab === 'mastered' ? 'new.vocab.moveToLearning' : 'new.vocab.markMastered')
  return (
    <>
      <AppText variant="bodyLabelL" style={[styles.left, textStyles.primary]}>
        {t('new.vocab.selected.count', { count })}
      </AppText>
      <IconAction icon="trash" label={t('common.delete')} disabled={count === 0} onPress={onDelete} />
      <IconAction icon="swapHorizontal" label={moveLabel} disabled={count === 0} onPress={onMove} />
      <TextAction label={t('common.done')} onPress={onDone} />
    </>
  )
}

type ActionProps = { label: string; onPress: () => void }

function IconAction({ icon, label, ...props }: ActionProps & { icon: IconName; disabled?: boolean }) {
  return (
    <PressableFeedback aria-label={label} hitSlop={TOUCH_MARGIN} {...props}>
      <Icon name={icon} color={colors.content.primary} />
    </PressableFeedback>
  )
}

function TextAction({ label, onPress }: ActionProps) {
  return (
    <PressableFeedback hitSlop={TOUCH_MARGIN} onPress={onPress}>
      <AppText variant="bodyLabelL" style={textStyles.brand}>
        {label}
      </AppText>
    </PressableFeedback>
  )
}

const TOUCH_MARGIN = spacing[16]

const styles = StyleSheet.create({
  header: { minHeight: spacing[24], marginTop: spacing[8] },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: spacing[24], gap: spacing[16] },
  // Long names stand one above the other on a narrow phone.
  left: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing[16], rowGap: spacing[8] },
  tab: { maxWidth: '100%' },
})
