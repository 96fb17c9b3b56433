import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/AppText'
import { colors, elevation, primitive, radius, spacing, textStyles } from '@/design/tokens'

const PICTURE_SIDE = 120

export const VOCAB_CARD_WIDGET_HEIGHT = 2 * spacing[16] + PICTURE_SIDE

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
        <View style={[styles.wordCard, styles.back]}>
          <ColorBlocks />
        </View>
        <View style={[styles.wordCard, styles.front]}>
          <ColorBlocks />
        </View>
      </View>
    </View>
  )
}

const BLOCKS = [
  { height: 11.4, backgroundColor: primitive.brand.blue },
  { height: 15, backgroundColor: primitive.brand.yellow },
  { height: 15, backgroundColor: primitive.cream[500] },
  { height: 8.6, backgroundColor: primitive.brand.pink },
]

/** A small, static picture of the tutor's pills. */
function ColorBlocks() {
  return (
    <View style={styles.blocks}>
      {BLOCKS.map((look) => (
        <View key={look.backgroundColor} style={[styles.block, look]} />
      ))}
    </View>
  )
}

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
  picture: { width: PICTURE_SIDE, height: PICTURE_SIDE },
  wordCard: {
    position: 'absolute',
    width: 98,
    height: 98,
    borderRadius: 26,
    alignItems: 'center',
    justifyContent: 'center',
    ...elevation.default,
  },
  blocks: { flexDirection: 'row', alignItems: 'center', gap: 1.35 },
  block: { width: 8.6, borderRadius: 4.3 },
  back: { left: 11, top: 11, backgroundColor: colors.surfaces.sunken, transform: [{ rotate: '15deg' }] },
  front: { left: 10, top: 10, backgroundColor: colors.surfaces.default },
})
