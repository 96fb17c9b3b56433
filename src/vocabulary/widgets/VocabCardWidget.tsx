/*
 * Draws a card with the word count and its label on the left, and on the right a fixed picture of
 * two stacked word cards. The count comes in as a prop and the label from the localization hook;
 * the picture depends on neither. The sizes of the picture are derived from a few constants, which
 * the exported height also uses, so that other code can know the height of the card without
 * measuring it.
 */
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/text/AppText'
import { colors, elevation, primitive, radius, spacing, textStyles } from '@/design/tokens'

/** Width and height of the picture, which shows two word cards. */
const PICTURE_SIZE = 120
/**
 * Turned by 15°, a square of 98 spans 98 × (cos 15° + sin 15°) ≈ 120, so the tilted back card just
 * fits into `PICTURE_SIZE`. The margin is (120 - 98) / 2 = 11.
 */
const CARD_SIZE = 98
/** Distance between a centred card and the edges of the picture. */
const CARD_MARGIN = (PICTURE_SIZE - CARD_SIZE) / 2
/**
 * Also the height of the last block and, halved, the corner radius, which makes that block a
 * circle.
 */
const BLOCK_WIDTH = 8.6

/**
 * Padding above and below plus the picture. It holds while the text column is no taller than the
 * picture, and must change together with the padding in `styles.card`.
 */
export const VOCAB_CARD_WIDGET_HEIGHT = 2 * spacing[16] + PICTURE_SIZE

/** Shows how many words the learner has saved. */
export function VocabCardWidget({ wordsCount }: { wordsCount: number }) {
  const { t } = useLocalization()
  return (
    <View style={styles.card}>
      <View style={styles.count}>
        <AppText variant="displayXl" numberOfLines={1} adjustsFontSizeToFit style={[textStyles.primary, styles.number]}>
          {wordsCount}
        </AppText>
        <AppText variant="bodyLabelM" style={[textStyles.secondary, textStyles.centered]}>
          {t('widget.vocab.added')}
        </AppText>
      </View>
      <View style={styles.picture}>
        <View style={[styles.wordCard, styles.backCard]}>
          <ColorBlocks />
        </View>
        <View style={[styles.wordCard, styles.frontCard]}>
          <ColorBlocks />
        </View>
      </View>
    </View>
  )
}

/**
 * Colours serve as keys below, so no two blocks may share one.
 */
const BLOCKS = [
  { height: 11.4, backgroundColor: primitive.brand.blue },
  { height: 15, backgroundColor: primitive.brand.yellow },
  { height: 15, backgroundColor: primitive.cream[500] },
  { height: BLOCK_WIDTH, backgroundColor: primitive.brand.pink },
]

/** A small, static picture of the tutor's pills. */
function ColorBlocks() {
  return (
    <View style={styles.blocks}>
      {BLOCKS.map((block) => (
        <View key={block.backgroundColor} style={[styles.block, block]} />
      ))}
    </View>
  )
}

/**
 * Both word cards are positioned absolutely and overlap; the front one covers the back one because
 * it is rendered later.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: spacing[16],
    borderRadius: radius.large,
    overflow: 'hidden',
    backgroundColor: colors.surfaces.overlay,
  },
  count: { flex: 1, alignItems: 'center' },
  number: { width: '100%', textAlign: 'center' },
  picture: { width: PICTURE_SIZE, height: PICTURE_SIZE },
  wordCard: {
    position: 'absolute',
    width: CARD_SIZE,
    height: CARD_SIZE,
    borderRadius: 26,
    alignItems: 'center',
    justifyContent: 'center',
    ...elevation.default,
  },
  blocks: { flexDirection: 'row', alignItems: 'center', gap: 1.35 },
  block: { width: BLOCK_WIDTH, borderRadius: BLOCK_WIDTH / 2 },
  backCard: {
    left: CARD_MARGIN,
    top: CARD_MARGIN,
    backgroundColor: colors.surfaces.sunken,
    transform: [{ rotate: '15deg' }],
  },
  frontCard: { left: CARD_MARGIN - 1, top: CARD_MARGIN - 1, backgroundColor: colors.surfaces.default },
})
