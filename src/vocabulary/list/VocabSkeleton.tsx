/*
 * Draws placeholders for the vocabulary page while its data loads. The heights come from the
 * constants of the real widgets and list items, so a change of height there carries over and the
 * page doesn't jump when the content appears. `VocabSkeleton` stands for the whole page,
 * `ActivitySkeleton` for one widget of it.
 */
import { StyleSheet, View } from 'react-native'
import { SkeletonBar, SkeletonGroup } from '@/design/loading/Skeleton'
import { radius, spacing, tabletStyles } from '@/design/tokens'
import { VOCAB_LIST_ITEM_HEIGHT } from '@/words/VocabListItem'
import { ACTIVITY_WIDGET_HEIGHT } from '../widgets/ActivityWidget'
import { VOCAB_CARD_WIDGET_HEIGHT } from '../widgets/VocabCardWidget'

/**
 * The values serve only as React keys. The length decides how many list rows are drawn.
 */
const ROWS = [1, 2, 3, 4]

export function VocabSkeleton() {
  return (
    <SkeletonGroup style={[tabletStyles.contentColumn, styles.column]}>
      <SkeletonBar height={VOCAB_CARD_WIDGET_HEIGHT} borderRadius={radius.large} />
      <SkeletonBar height={ACTIVITY_WIDGET_HEIGHT} borderRadius={radius.large} />
      <View style={styles.tabs}>
        <SkeletonBar width={80} height={18} />
        <SkeletonBar width={104} height={18} />
      </View>
      {ROWS.map((row) => (
        <SkeletonBar key={row} height={VOCAB_LIST_ITEM_HEIGHT} borderRadius={radius.small} />
      ))}
    </SkeletonGroup>
  )
}

/** Reserves the space of the `ActivityWidget`. */
export function ActivitySkeleton() {
  return (
    <SkeletonGroup>
      <SkeletonBar height={ACTIVITY_WIDGET_HEIGHT} borderRadius={radius.large} />
    </SkeletonGroup>
  )
}

const styles = StyleSheet.create({
  column: { gap: spacing[16] },
  tabs: { flexDirection: 'row', gap: spacing[16], marginTop: spacing[8] },
})
