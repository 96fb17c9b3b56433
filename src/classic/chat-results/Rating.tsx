/*
 * Draws one roleplay score as a card with its translated name, the number and a progress bar. The
 * card body is built once and then placed in either a plain view or a pressable one, depending on
 * `hasComments`. A tap first reports an analytics event and then navigates to the details of that
 * category.
 */
import { useRouter } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import { CHAT_TYPES } from '@/core/constants'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { analytics } from '@/platform/services/analytics'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { Ionicons } from '../controls/icons/Ionicons'
import { ProgressBar } from '../controls/ProgressBar'
import { StyledText } from '../controls/StyledText'
import { RESULTS_COLORS, type ScoreCategory } from './scores'

type RatingProps = {
  id: number
  category: ScoreCategory
  /**
   * On a scale of 0 to 100. The bar takes a fraction, so a score of 80 gives a progress of 0.8.
   */
  score: number
  /** Whether the tutor has commented on the score. If so, a tap opens the comments. */
  hasComments: boolean
}

export function Rating({ id, category, score, hasComments }: RatingProps) {
  const { t } = useLocalization()
  const router = useRouter()
  function openComments() {
    analytics.capture('chat_review_feedback_viewed', { mode: CHAT_TYPES.ROLEPLAY, chat_id: id, category })
    // Only the id and the category travel in the route, not the comments themselves.
    router.navigate({ pathname: '/chat_results/detailed_results', params: { id, category } })
  }
  const content = (
    <>
      <View style={styles.label}>
        <StyledText type="bigMedium" numberOfLines={1} adjustsFontSizeToFit style={styles.name}>
          {t(`speak.conversation.results.${category}`)}
        </StyledText>
        <Ionicons name="chevron-forward" size={18} />
      </View>
      <StyledText type="huge">{score}</StyledText>
      <ProgressBar progress={score / 100} color={RESULTS_COLORS[category]} height={scaledFontSize(12)} />
    </>
  )
  // A disabled button would fade the score, so a card without comments is a plain view.
  if (!hasComments) return <View style={styles.card}>{content}</View>
  return (
    <PressableFeedback onPress={openComments} style={styles.card}>
      {content}
    </PressableFeedback>
  )
}

/**
 * With `flex: 1`, the cards of one row share its width equally. The set label height keeps their
 * scores level when a long name is shrunk to fit.
 */
const styles = StyleSheet.create({
  card: {
    flex: 1,
    gap: 6,
    padding: 16,
    borderWidth: 2,
    borderColor: classicColors['light-grey-3'],
    borderRadius: 24,
  },
  label: { flexDirection: 'row', alignItems: 'center', gap: 4, height: scaledFontSize(26) },
  name: { flexShrink: 1 },
})
