/*
 * Covers the conversation with a splash and then with the results. `useCompletionStages` receives
 * `resultsReady` and returns the stage, which decides what is mounted, and the progress values,
 * which drive the animations.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { useAuth } from '@/core/account/useAuth'
import { useLocalization } from '@/core/texts/useLocalization'
import { colors } from '@/design/tokens'
import { ArcSheet } from '../results/ArcSheet'
import { CongratsSplash } from '../results/CongratsSplash'
import { progressIn } from '../results/enterMotion'
import { ProgressStatusBar } from '../results/ProgressStatusBar'
import type { ResultsProps } from '../results/ResultsLayout'
import { useCompletionStages } from './useCompletionStages'

type Props = {
  splashTitle: string
  /** Small text above the title of the results. */
  kicker: string
  resultsReady: boolean
  /**
   * The caller draws the statistics. It gets the progress of the sheet, so that its content can
   * come in together with the sheet.
   */
  renderStats: (layout: ResultsProps) => ReactNode
  onContinue: () => void
}

/** Congratulates the learner while the results are loading, then shows the results. */
export function CustomConversationCompleteOverlay({
  splashTitle,
  kicker,
  resultsReady,
  renderStats,
  onContinue,
}: Props) {
  const { t } = useLocalization()
  const { user } = useAuth()
  const { stage, splashEnterProgress, splashExitProgress, fireworksProgress, textChangeProgress, sheetEnterProgress } =
    useCompletionStages(resultsReady)
  const backdropStyle = useAnimatedStyle(() => ({ opacity: progressIn(splashEnterProgress.get(), [0, 0.25]) }))
  // In 'leaving' the splash and the results are both mounted, so one can go while the other comes
  // in. In 'results' only the results remain, and in any other stage only the splash.
  const resultsComeIn = stage === 'leaving' || stage === 'results'
  // Later siblings are drawn over earlier ones, so the splash lies above the results, and these
  // lie above the sheet and the backdrop. The greeting is trimmed as a whole too, because a
  // missing name can leave a space at its end.
  return (
    <View style={[StyleSheet.absoluteFill, styles.overlay]}>
      <ProgressStatusBar progress={splashExitProgress} before="light" after="dark" />
      <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, backdropStyle]} />
      <ArcSheet progress={sheetEnterProgress} />
      {/* Mount the results only now. Before, their invisible button would react to touches. */}
      {resultsComeIn &&
        renderStats({
          enterProgress: sheetEnterProgress,
          bodyLine: kicker,
          titleLine: t('new.conversation.complete.title'),
          onContinue,
        })}
      {stage !== 'results' && (
        <CongratsSplash
          enterProgress={splashEnterProgress}
          exitProgress={splashExitProgress}
          fireworksProgress={fireworksProgress}
          body={t('new.conversation.complete.greeting', { name: user?.display_name?.trim() ?? '' }).trim()}
          title={splashTitle}
          nextTitle={t('new.conversation.complete.collecting')}
          textChangeProgress={textChangeProgress}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  // Above the conversation's header.
  overlay: { zIndex: 20 },
  backdrop: { backgroundColor: colors.background.accent },
})
