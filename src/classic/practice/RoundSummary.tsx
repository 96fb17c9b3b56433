/*
 * Shows how a round went and offers the ways to go on from there. The index of the current round
 * decides whether the ratings of one round or of the whole practice are counted, and those counts,
 * with the presence of exercises, decide which texts and buttons appear. The buttons call
 * functions of the controller, which holds the state of the practice, so nothing is stored here.
 * The two counts and the buttons fade in one after the other, at 0, 500 and 1000 milliseconds.
 */
import { StyleSheet } from 'react-native'
import Animated, { FadeInDown } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import type { VocabPracticeController } from '@/vocabulary/practice/useVocabPracticeController'
import { BlueButton } from '../controls/BlueButton'
import { renderBoldText } from '../controls/boldText'
import { ConditionalScrollView } from '../controls/ConditionalScrollView'
import { classicColors } from '../controls/colors'
import { BullseyeIcon } from '../controls/icons/BullseyeIcon'
import { Ionicons } from '../controls/icons/Ionicons'
import { RoundActionButton } from '../controls/RoundActionButton'
import { StyledText } from '../controls/StyledText'
import { useBackOrHome } from '../controls/useBackOrHome'
import { BrimoVisualizer, type BrimoVisualizerStatus } from '../tutor/BrimoVisualizer'

/**
 * `controller` supplies both the data and the actions of the buttons, and `brimoStatus` is only
 * handed on to the visualizer.
 */
type RoundSummaryProps = { controller: VocabPracticeController; brimoStatus: BrimoVisualizerStatus }

/** The summary after a round. After the last round, it counts the words of the whole practice. */
export function RoundSummary({ controller, brimoStatus }: RoundSummaryProps) {
  // The heading needs exercises, the two counts need at least one rating, and the button that goes
  // back is shown in every case. A round without exercises therefore still leaves the learner a
  // way out.
  const { t } = useLocalization()
  const goBack = useBackOrHome()
  const { currentRoundIndex, currentRoundExercises, totalRounds, results } = controller
  // The index starts at 0, so with three rounds the last one has index 2, and 2 >= 3 - 1 holds.
  // With zero rounds, 0 >= -1 holds too, and the summary counts as the last.
  const isLast = currentRoundIndex >= totalRounds - 1
  /** False if the exercises could not be generated. `restartRound` then tries it again. */
  const hasExercises = !!currentRoundExercises?.length
  // A last round without exercises does not restart the whole practice: its button runs
  // `restartRound`, like that of an earlier round. The label and the action both follow this one
  // value, so they cannot disagree.
  const restartsSession = isLast && hasExercises
  // An earlier round looks up the rating of each of its own words by id, because `results` also
  // holds words of other rounds. A word without a rating gives undefined, which neither filter
  // below counts.
  const ratings = isLast
    ? [...results.values()]
    : (currentRoundExercises?.map(({ vocab }) => results.get(vocab.id)) ?? [])
  // For the ratings mastered, undefined, stillLearning and mastered, this gives 2 and the next
  // line gives 1. The sum can therefore be smaller than the number of exercises.
  const masteredCount = ratings.filter((rating) => rating === 'mastered').length
  // Besides the text, this count decides whether the button for the words still being learned is
  // shown after the last round. With 0 there would be nothing to focus on.
  const learningCount = ratings.filter((rating) => rating === 'stillLearning').length
  return (
    <ConditionalScrollView contentContainerStyle={styles.content}>
      <BrimoVisualizer minimizeHeight size={250} status={brimoStatus} />
      {hasExercises && (
        <StyledText role="heading" type="pageHeading" style={styles.centered}>
          {isLast ? t('vocab.practice.complete') : t('vocab.practice.roundComplete', { round: currentRoundIndex + 1 })}{' '}
          🙌
        </StyledText>
      )}
      {masteredCount + learningCount > 0 && (
        <>
          <Animated.View entering={FadeInDown}>
            {renderBoldText(t('vocab.practice.mastered.count', { count: masteredCount }))}
          </Animated.View>
          <Animated.View entering={FadeInDown.delay(500)}>
            {renderBoldText(t('vocab.practice.learning.count', { count: learningCount }))}
          </Animated.View>
        </>
      )}
      <Animated.View entering={FadeInDown.delay(1000)} style={styles.buttons}>
        {isLast && learningCount > 0 && (
          <BlueButton
            small
            icon={<BullseyeIcon size={22} color={classicColors.white} />}
            onPress={controller.focusOnStillLearning}
          >
            {t('vocab.practice.focusLearning', { count: learningCount })}
          </BlueButton>
        )}
        {!isLast && hasExercises && (
          <BlueButton
            small
            rightIcon={<Ionicons name="chevron-forward" size={20} color={classicColors.white} />}
            onPress={controller.nextRound}
          >
            {t('vocab.practice.continueRound')}
          </BlueButton>
        )}
        <RoundActionButton
          color={classicColors['light-grey']}
          textColor={classicColors.black}
          icon={<Ionicons name="refresh" size={22} />}
          onPress={restartsSession ? controller.restartSession : controller.restartRound}
        >
          {t(restartsSession ? 'vocab.practice.restart' : 'vocab.practice.restartRound')}
        </RoundActionButton>
        <PressableFeedback onPress={goBack} style={styles.back}>
          <StyledText>{t('vocab.back')}</StyledText>
        </PressableFeedback>
      </Animated.View>
    </ConditionalScrollView>
  )
}

/**
 * `flexGrow` lets short content fill the height and sit in the middle, while longer content can
 * still grow and scroll. On wide windows the column stops at 560 and stays centred.
 */
const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    width: '100%',
    maxWidth: 560,
    alignSelf: 'center',
    padding: 20,
  },
  centered: { textAlign: 'center' },
  buttons: { alignSelf: 'stretch', gap: 10 },
  back: { alignItems: 'center', padding: 12 },
})
