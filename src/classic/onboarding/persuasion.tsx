/*
 * Renders the two steps between the generated plan and the request for notifications: what the
 * learner can achieve, and what others say. Both turn a constant list into grey boxes, and the ids
 * in the lists double as React keys and as parts of the text keys. Neither step requires an
 * answer, so the learner can continue at once. The rating step also asks for a store review when
 * it appears.
 */
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { captureWarning } from '@/core/report'
import { useLocalization } from '@/core/texts/useLocalization'
import { askForStoreReview } from '@/platform/dialogs/storeReview'
import { classicColors } from '../controls/colors'
import { GreyBox } from '../controls/GreyBox'
import { Ionicons } from '../controls/icons/Ionicons'
import { VocabIcon } from '../controls/icons/VocabIcon'
import { StyledText } from '../controls/StyledText'
import { StepLayout } from '../questionnaire/StepLayout'
import { LaurelWreath, LEARNERS, Portrait } from './portraits'

/**
 * Half the width of the 64-point circle that `styles.picture` draws behind each icon.
 */
const ICON = 32

/**
 * A new id needs a `title` and a `description` under `onboarding.step8.achievements`. `as const`
 * keeps the ids as literal types, so the text keys aren't widened to plain strings. The icons are
 * created once, when the module loads, and reused by each render.
 */
const ACHIEVEMENTS = [
  { id: 'converse', icon: <Ionicons name="chatbubbles" size={ICON} color={classicColors.primary} /> },
  { id: 'fluency', icon: <Ionicons name="trending-up" size={ICON} color={classicColors.pink} /> },
  { id: 'vocab', icon: <VocabIcon width={ICON} height={ICON} color={classicColors.orange} /> },
] as const

export function AchievementsPage() {
  const { t } = useLocalization()
  return (
    <StepLayout type="scroll" title={t('onboarding.step8.title')}>
      {ACHIEVEMENTS.map(({ id, icon }) => (
        <GreyBox key={id} style={styles.achievement}>
          <View style={styles.picture}>{icon}</View>
          <View style={styles.texts}>
            <StyledText type="bigMedium">{t(`onboarding.step8.achievements.${id}.title`)}</StyledText>
            <StyledText type="small">{t(`onboarding.step8.achievements.${id}.description`)}</StyledText>
          </View>
        </GreyBox>
      ))}
    </StepLayout>
  )
}

/**
 * `LEARNERS` is drawn twice, as a row of small portraits and as one testimonial each, so a new
 * learner appears in both and needs a `name` and a `testimonial` text.
 */
export function RatingPage() {
  const { t } = useLocalization()
  // Asks once per mount, not once per learner: going back from a later step mounts the page again
  // and repeats the call. The learner can continue without waiting for it, and a failure ends as a
  // warning.
  useEffect(() => {
    askForStoreReview().catch((error) => captureWarning('[RatingPage] Failed to ask for a review', error))
  }, [])
  return (
    <StepLayout type="scroll" title={t('onboarding.step9.title')}>
      <LaurelWreath />
      <View style={styles.learners}>
        {LEARNERS.map((id) => (
          <Portrait key={id} id={id} size={30} />
        ))}
        <StyledText type="small" style={styles.learnersText}>
          {t('onboarding.step9.learners')}
        </StyledText>
      </View>
      {LEARNERS.map((id) => (
        <GreyBox key={id} style={styles.testimonial}>
          <View style={styles.learner}>
            <Portrait id={id} size={36} />
            <StyledText type="bold" style={styles.texts}>
              {t(`onboarding.step9.testimonials.${id}.name`)}
            </StyledText>
            <FiveStarRating />
          </View>
          <StyledText type="small">{t(`onboarding.step9.testimonials.${id}.testimonial`)}</StyledText>
        </GreyBox>
      ))}
    </StepLayout>
  )
}

/**
 * The five stars are fixed; the numbers serve as keys and aren't a score. They are hidden from
 * screen readers as decoration.
 */
function FiveStarRating() {
  return (
    <View aria-hidden style={styles.stars}>
      {[1, 2, 3, 4, 5].map((star) => (
        <Ionicons key={star} name="star" size={22} color={classicColors.yellow} />
      ))}
    </View>
  )
}

/**
 * `texts` also styles the learner's name in a testimonial, where `flex: 1` pushes the stars to the
 * right edge. `picture` is a circle because its radius is half its size.
 */
const styles = StyleSheet.create({
  achievement: { flexDirection: 'row', alignItems: 'center', gap: 16, padding: 20 },
  picture: {
    width: 64,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 32,
    backgroundColor: classicColors.white,
  },
  texts: { flex: 1, gap: 4 },
  learners: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, marginBottom: 8 },
  learnersText: { flexShrink: 1 },
  testimonial: { gap: 12, padding: 20 },
  learner: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  stars: { flexDirection: 'row' },
})
