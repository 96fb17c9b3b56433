/*
 * Draws the controls above the word list in one of two modes, which `selectedCount` decides.
 * Browsing shows the tabs and an add button, selecting shows the count with delete and move
 * actions, and one shared button at the end switches between the modes. The component keeps no
 * state: every press goes to a callback, and the parent answers with new props. The two sets of
 * controls fade out and in one after the other.
 */
import type { ComponentProps } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import Animated, { FadeInDown, FadeOutUp, LayoutAnimationConfig } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { Icon, type IconName } from '@/design/icons/Icon'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { AppText } from '@/design/text/AppText'
import { colors, spacing, textStyles } from '@/design/tokens'

export type VocabTab = 'learning' | 'mastered'

type BrowseProps = {
  tab: VocabTab
  counts: Record<VocabTab, number>
  onChangeTab: (tab: VocabTab) => void
  onAdd: () => void
}

type SelectProps = {
  tab: VocabTab
  onDelete: () => void
  onMove: () => void
}

/**
 * `selectedCount` carries the mode as well as the number: `undefined` means browsing, and 0 means
 * selection mode with nothing selected.
 */
type Props = BrowseProps & SelectProps & { selectedCount: number | undefined; onSelect: () => void; onDone: () => void }

/** The controls above the word list: tabs and an "add" button or, in selection mode, actions for the selected words. */
export function VocabHeader({ selectedCount, onSelect, onDone, ...props }: Props) {
  const { t } = useLocalization()
  const variant = useLabelVariant()
  // A plain truthiness test would fail here, because it would leave selection mode as soon as the
  // last word is deselected and the count drops to 0.
  const isSelecting = selectedCount !== undefined
  const modeLabel = t(isSelecting ? 'common.done' : 'new.vocab.select')
  // `skipEntering` suppresses the entrance animations when the header first mounts, so they play
  // only on later changes. The mode button is hidden while browsing a tab without words, but it
  // stays in selection mode whatever the count, so there is a way out.
  return (
    <LayoutAnimationConfig skipEntering>
      <View style={[styles.row, styles.header]}>
        {isSelecting ? (
          <FadingView key="select" style={[styles.row, styles.controls]}>
            <SelectControls {...props} count={selectedCount} />
          </FadingView>
        ) : (
          <FadingView key="browse" style={[styles.row, styles.controls]}>
            <BrowseControls {...props} />
          </FadingView>
        )}
        {/* "Select" and "Done" share one button, so that it keeps the keyboard focus when the mode changes. */}
        {(isSelecting || props.counts[props.tab] > 0) && (
          <PressableFeedback onPress={isSelecting ? onDone : onSelect} style={styles.modeButton}>
            <FadingView key={modeLabel}>
              <AppText variant={variant} style={{ color: colors.content.accent }}>
                {modeLabel}
              </AppText>
            </FadingView>
          </PressableFeedback>
        )}
      </View>
    </LayoutAnimationConfig>
  )
}

/**
 * The spread comes last, so a caller can override the animations. They run only when the view
 * mounts or unmounts, which is why the callers change the `key` together with the content.
 */
const FadingView = (props: ComponentProps<typeof Animated.View>) => (
  <Animated.View entering={ENTERING} exiting={EXITING} {...props} />
)

const FADE_MS = 140
/**
 * The delay equals the length of the exit: the old content fades out from 0 to 140 ms, and the new
 * content fades in from 140 to 280 ms, so they don't overlap.
 */
const ENTERING = FadeInDown.duration(FADE_MS).delay(FADE_MS)
const EXITING = FadeOutUp.duration(FADE_MS)

/** In narrower windows, both tabs fit into one line only with smaller letters. */
const WINDOW_WIDTH_FOR_LARGE_LABELS = 390

/**
 * The limit itself counts as wide: 389 gives `bodyLabelM`, 390 gives `bodyLabelL`. The hook
 * follows the window, so the labels adapt when it is resized or rotated.
 */
const useLabelVariant = () =>
  useWindowDimensions().width < WINDOW_WIDTH_FOR_LARGE_LABELS ? 'bodyLabelM' : 'bodyLabelL'

function BrowseControls({ tab, counts, onChangeTab, onAdd }: BrowseProps) {
  const { t } = useLocalization()
  const variant = useLabelVariant()
  const labels = {
    learning: t('new.vocab.learning', { count: counts.learning }),
    mastered: t('new.vocab.mastered', { count: counts.mastered }),
  }
  return (
    <>
      <View role="tablist" style={styles.left}>
        {(['learning', 'mastered'] as const).map((option) => (
          <PressableFeedback
            key={option}
            role="tab"
            aria-selected={option === tab}
            hitSlop={TOUCH_MARGIN}
            onPress={() => onChangeTab(option)}
            style={styles.tab}
          >
            <AppText
              variant={variant}
              numberOfLines={1}
              adjustsFontSizeToFit
              style={option === tab ? textStyles.primary : textStyles.secondary}
            >
              {labels[option]}
            </AppText>
          </PressableFeedback>
        ))}
      </View>
      {tab === 'learning' && <IconAction icon="plus" label={t('new.vocab.add')} onPress={onAdd} />}
    </>
  )
}

/**
 * The move action goes to the other tab, so its label depends on `tab`. Both actions are disabled
 * at a count of 0, since there is nothing to act on.
 */
function SelectControls({ tab, count, onDelete, onMove }: SelectProps & { count: number }) {
  const { t } = useLocalization()
  const variant = useLabelVariant()
  const moveLabel = t(tab === 'mastered' ? 'new.vocab.moveToLearning' : 'new.vocab.markMastered')
  return (
    <>
      <AppText variant={variant} style={[styles.left, textStyles.primary]}>
        {t('new.vocab.selected.count', { count })}
      </AppText>
      <IconAction icon="trash" label={t('common.delete')} disabled={count === 0} onPress={onDelete} />
      <IconAction icon="swapHorizontal" label={moveLabel} disabled={count === 0} onPress={onMove} />
    </>
  )
}

type IconActionProps = { icon: IconName; label: string; disabled?: boolean; onPress: () => void }

function IconAction({ icon, label, ...props }: IconActionProps) {
  return (
    <PressableFeedback aria-label={label} hitSlop={TOUCH_MARGIN} {...props}>
      <Icon name={icon} color={colors.content.primary} />
    </PressableFeedback>
  )
}

const TOUCH_MARGIN = spacing[16]

/**
 * In `modeButton` the negative margin cancels the padding, so the larger touch area takes no extra
 * room in the row. The negative outline offset draws the focus outline closer to the label by the
 * same amount. All three must change together, hence the shared `TOUCH_MARGIN`.
 */
const styles = StyleSheet.create({
  header: { marginTop: spacing[8] },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: spacing[24], gap: spacing[16] },
  controls: { flex: 1 },
  modeButton: {
    // In browsers, Reanimated positions the label that fades out relative to the nearest positioned parent. That must
    // be the row, because this button changes its width with its label.
    position: 'static',
    margin: -TOUCH_MARGIN,
    padding: TOUCH_MARGIN,
    outlineOffset: -TOUCH_MARGIN,
  },
  // Labels that don't fit wrap onto a second line.
  left: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing[16], rowGap: spacing[8] },
  tab: { maxWidth: '100%' },
})
