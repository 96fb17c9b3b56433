import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/AppText'
import { colors, elevation, primitive, radius, spacing, textStyles } from '@/design/tokens'

/** Width and height of the picture, which shows two word cards. The other sizes in it are measured in the same drawing. */
const PICTURE_SIZE = 120
const CARD_SIZE = 98
const PILL_WIDTH = 8.6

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
          <TutorPills />
        </View>
        <View style={[styles.wordCard, styles.frontCard]}>
          <TutorPills />
        </View>
      </View>
    </View>
  )
}

const PILLS = [
  { height: 11.4, backgroundColor: primitive.brand.blue },
  { height: 15, backgroundColor: primitive.brand.yellow },
  { height: 15, backgroundColor: primitive.cream[500] },
  { height: 8.6, backgroundColor: primitive.brand.pink },
]

/** A small, static picture of the tutor's pills. */
function TutorPills() {
  return (
    <View style={styles.pills}>
      {PILLS.map((pill) => (
        <View key={pill.backgroundColor} style={[styles.pill, pill]} />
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
  pills: { flexDirection: 'row', alignItems: 'center', gap: 1.35 },
  pill: { width: PILL_WIDTH, borderRadius: PILL_WIDTH / 2 },
  backCard: { left: 11, top: 11, backgroundColor: colors.surfaces.sunken, transform: [{ rotate: '15deg' }] },
  frontCard: { left: 10, top: 10, backgroundColor: colors.surfaces.default },
})
