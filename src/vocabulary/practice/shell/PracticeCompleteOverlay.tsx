/*
 * Puts the shared conversation overlay over the whole window and fills it with the results that
 * `practiceResults` derives from the controller passed in as a prop. Pressing "Continue" starts
 * two things at once: the slide of this overlay and the close of the practice shell. Navigation
 * waits in the callback given to the shell, so it belongs to the end of the close and not to the
 * press.
 */
import { useRouter } from 'expo-router'
import { StyleSheet, useWindowDimensions } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { CustomConversationCompleteOverlay } from '@/conversations/custom/CustomConversationCompleteOverlay'
import { ConversationStatsContent } from '@/conversations/results/ConversationStatsContent'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { usePracticeShellStore } from '../usePracticeShellStore'
import type { VocabPracticeController } from '../useVocabPracticeController'
import { practiceResults } from './practiceResults'

const EXIT_TIMING = { duration: 480 }

/**
 * Celebrates the end of a practice and shows its results. "Continue" closes it, then opens the streak screen if the
 * practice has extended the streak.
 */
export function PracticeCompleteOverlay({ practice }: { practice: VocabPracticeController }) {
  const { t } = useLocalization()
  const router = useRouter()
  const { height } = useWindowDimensions()
  const language = useUserActiveLanguage()?.language
  const exitProgress = useSharedValue(0)
  // Progress 0 leaves the overlay in place and 1 moves it down by a full window height, so 0.5 in
  // a window 800 high gives 400.
  const style = useAnimatedStyle(() => ({ transform: [{ translateY: exitProgress.get() * height }] }))

  function closePractice() {
    // Taken out at the press, so the callback below still has this value when it runs later,
    // whatever has become of the practice by then.
    const { newStreak } = practice
    exitProgress.set(withTiming(1, EXIT_TIMING))
    usePracticeShellStore.getState().close(() => {
      if (newStreak !== null) router.navigate('/new/streak-completed')
    })
  }
  return (
    <Animated.View style={[StyleSheet.absoluteFill, style]}>
      <CustomConversationCompleteOverlay
        splashTitle={t('new.practice.complete.title')}
        kicker={t('new.practice.complete.kicker')}
        resultsReady
        renderStats={(layout) => (
          <ConversationStatsContent
            {...layout}
            {...practiceResults(practice, t)}
            language={language}
            analyticsSource="practice_results"
            hideVocabSave
          />
        )}
        onContinue={closePractice}
      />
    </Animated.View>
  )
}
