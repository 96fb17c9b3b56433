/*
 * Lays out the picture of a completed chapter at a fixed width, so it doesn't depend on the size
 * of the device's screen. The card's front is rendered at its own design width and then scaled
 * into a reserved place between two bursts of confetti.
 */
import { StyleSheet, View } from 'react-native'
import { useLocalization } from '@/core/texts/useLocalization'
import { AppText } from '@/design/text/AppText'
import { colors, radius, spacing, textStyles } from '@/design/tokens'
import { CHAPTER_CARD_WIDTH, type ChapterCardContent, ChapterCardFront } from './ChapterCardFront'
import { ConfettiBurstLarge, ConfettiBurstSmall } from './ConfettiBurst'

/** The image that is created when the learner shares a completed chapter. */
export function ShareChapterCard(content: ChapterCardContent) {
  const { t } = useLocalization()
  return (
    <View style={styles.picture}>
      <View style={styles.topLeft}>
        <ConfettiBurstLarge width={105} />
      </View>
      <View style={styles.bottomRight}>
        <ConfettiBurstSmall width={70} />
      </View>
      <AppText variant="bodyLabelL" style={[textStyles.inverse, textStyles.centered]}>
        {t('new.objective.chapterComplete.title')}
      </AppText>
      <View style={styles.place}>
        <View style={styles.card}>
          <ChapterCardFront {...content} />
        </View>
      </View>
    </View>
  )
}

const WIDTH = 360
/**
 * Leaves the same margin on both sides of the card.
 */
const PLACE_WIDTH = WIDTH - 2 * spacing[40]

/**
 * A transform doesn't change the layout, so `place` reserves the final size while `card` keeps its
 * design width and is only drawn larger or smaller. Both have the ratio 5:7, so one scale factor
 * fits width and height.
 */
const styles = StyleSheet.create({
  picture: {
    width: WIDTH,
    alignItems: 'center',
    gap: spacing[24],
    paddingVertical: spacing[32],
    overflow: 'hidden',
    borderRadius: radius.large,
    backgroundColor: colors.background.inverse,
  },
  topLeft: { position: 'absolute', top: 4, left: -4 },
  bottomRight: { position: 'absolute', bottom: 24, right: 4 },
  place: { width: PLACE_WIDTH, aspectRatio: 5 / 7, alignItems: 'center', justifyContent: 'center' },
  card: {
    width: CHAPTER_CARD_WIDTH,
    aspectRatio: 5 / 7,
    transform: [{ rotate: '-3deg' }, { scale: PLACE_WIDTH / CHAPTER_CARD_WIDTH }],
  },
})
