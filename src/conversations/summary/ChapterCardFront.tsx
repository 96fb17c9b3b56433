import { StyleSheet } from 'react-native'
import { CustomIcon } from '@/design/icons/CustomIcon'
import { IntroCard } from '@/design/layout/IntroCard'
import { spacing } from '@/design/tokens'
import type { ChapterIcon } from '@/shell-canvas/chapters'
import { ChapterCounts } from '@/shell-canvas/texts/ChapterCounts'

/** Minimum width for the card's texts. In less space, use this width and scale the card down. */
export const CHAPTER_CARD_WIDTH = 322

export type ChapterCardContent = {
  icon: ChapterIcon
  title: string
  description: string
  vocabCount: number
  phraseCount: number
}

export function ChapterCardFront({ icon, title, description, vocabCount, phraseCount }: ChapterCardContent) {
  return (
    <IntroCard
      spreadContent
      style={styles.card}
      illustration={<CustomIcon name={icon} style={styles.picture} />}
      title={title}
      description={description}
      footer={<ChapterCounts vocabCount={vocabCount} phraseCount={phraseCount} style={styles.counts} />}
    />
  )
}

const styles = StyleSheet.create({
  // The pictures contain a margin of their own.
  card: { paddingTop: spacing[32] },
  // Shrinks if the description is long.
  picture: { flexShrink: 1 },
  // Both counts are wider than the card's texts. With less space, their labels would shrink.
  counts: { marginHorizontal: -spacing[16] },
})
