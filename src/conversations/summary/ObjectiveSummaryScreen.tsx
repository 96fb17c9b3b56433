/*
 * Runs the end of an objective as one screen with stacked layers: the chapter's card at the back,
 * the results sheet over it, the main button above both and the streak celebration on top.
 * `summaryContent` turns the plan and the loaded results into the texts and numbers, while
 * `useSummaryStages` supplies the current stage and the shared progress values that move the
 * layers. The stage decides what the button does and which layer can be reached. Closing goes
 * through the streak celebration first if the route asks for it.
 */
import { useLocalSearchParams, useRouter } from 'expo-router'
import { useEffect, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import Animated, { Easing, SlideInDown, useAnimatedStyle } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { routeId } from '@/core/routeId'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { Icon } from '@/design/icons/Icon'
import { Failure } from '@/design/loading/Failure'
import { SkeletonBar, SkeletonGroup } from '@/design/loading/Skeleton'
import { Button } from '@/design/press/Button'
import { ShareCardSource, useShareCard } from '@/design/sharing/useShareCard'
import { AppText } from '@/design/text/AppText'
import { colors, spacing, textStyles } from '@/design/tokens'
import { preloadAnimation } from '@/platform/drawing/AnimationView'
import { animations } from '@/platform/drawing/animations'
import { unreachableIf } from '@/platform/focus/unreachableIf'
import { StreakCompletedScreen } from '@/progress/streak/StreakCompletedScreen'
import { VOCAB_LIST_ITEM_HEIGHT } from '@/words/VocabListItem'
import { ArcSheet } from '../results/ArcSheet'
import { ConversationStatsContent } from '../results/ConversationStatsContent'
import { useObjectiveResults } from '../results/objectiveResults'
import { ProgressStatusBar } from '../results/ProgressStatusBar'
import { ResultsAction } from '../results/ResultsAction'
import { RiseIn } from '../results/RiseIn'
import { ChapterCardFront } from './ChapterCardFront'
import { ChapterCardLayer } from './ChapterCardLayer'
import { CloseButton } from './CloseButton'
import { Fireworks } from './Fireworks'
import { FlippableChapterCard } from './FlippableChapterCard'
import { useSettledSignal } from './objectiveSummarySignal'
import { ShareChapterCard } from './ShareChapterCard'
import { SummaryChecklistCard } from './SummaryChecklistCard'
import { summaryContent } from './summaryContent'
import { useSummaryStages } from './useSummaryStages'

/** The sheet covers the home when `resultsEnterProgress` reaches this value. */
const SLIDE_END = 0.7

const STREAK_ENTERING = SlideInDown.duration(380).easing(Easing.bezier(0.2, 0.8, 0.2, 1))

/**
 * Route parameters arrive as text, so the two ids go through `routeId` before use. `newStreak` is
 * only tested for being present and not empty.
 */
type Params = { objectiveId?: string; chapterId?: string; newStreak?: string }

/**
 * Shows the results of an objective and, if this completed its chapter, the chapter's card. The home stays visible
 * until the sheet covers it. If the talk has extended the streak, its celebration follows. It slides up inside this
 * screen: if the router replaced the screen, browsers and Android would show the home during the animation.
 */
export function ObjectiveSummaryScreen() {
  const { t } = useLocalization()
  const router = useRouter()
  const { height } = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const params = useLocalSearchParams<Params>()
  // `results` is undefined while the request is pending or has failed. The screen doesn't wait for
  // it: the sheet opens with placeholders, and the content is replaced when the data arrives.
  const answer = useObjectiveResults(routeId(params.objectiveId))
  const results = answer.data
  const plan = usePlanStore((store) => store.plan)
  const language = useUserActiveLanguage()?.language
  // This is computed again on each render, so `chapterComplete` can change when the plan changes.
  // The button's handler, its flip and the preloading all follow it.
  const summary = summaryContent({ plan, chapterId: routeId(params.chapterId), results }, t)
  const { cardRef, share } = useShareCard()
  const { stage, resultsEnterProgress, chapterEnterProgress, screenExitProgress, start, showChapter, leave } =
    useSummaryStages(router.back)
  const [isStreakShown, setStreakShown] = useState(false)
  // With a new streak, closing only reveals the celebration, and its continue button then calls
  // `leave`. Without one, `leave` runs directly. The main button and the close button on the
  // chapter's card share this path.
  const close = params.newStreak ? () => setStreakShown(true) : leave
  // Taps have no effect in the stage "chapter", while the button changes from "Continue" to "Share".
  const pressHandlers = {
    results: summary.chapterComplete ? showChapter : close,
    chapter: undefined,
    celebration: share,
  }
  // The same limit goes to `ArcSheet` as `slideEnd`. The two must agree, or the home would be told
  // that it is covered while it is still visible, or later than needed.
  useSettledSignal(resultsEnterProgress, SLIDE_END)
  usePreloadedFireworks(summary.chapterComplete)

  // The background stays transparent while the sheet rises, so the home shows behind it. It turns
  // dark when the results have fully entered, or as soon as the chapter's card starts to enter,
  // because the results then slide up and would uncover the home. Leaving moves the whole screen
  // down by up to its height.
  const screenStyle = useAnimatedStyle(() => ({
    backgroundColor:
      chapterEnterProgress.get() > 0 || resultsEnterProgress.get() >= 1 ? colors.background.inverse : 'transparent',
    transform: [{ translateY: screenExitProgress.get() * height }],
  }))
  // For a height of 800 with the chapter fully entered and the exit half done, the results are at
  // -1200 inside a screen that has moved by 400. They therefore remain at -800, just above the
  // visible area.
  const resultsStyle = useAnimatedStyle(() => ({
    // When the screen moves down to close, the results move up by the same distance, so they stay out of sight.
    transform: [{ translateY: -chapterEnterProgress.get() * height * (1 + screenExitProgress.get()) }],
  }))

  // Later siblings are drawn over earlier ones, so the order here is the order of the layers. The
  // full-size wrappers use `box-none`, so that they don't catch taps meant for a layer below. The
  // button sits outside both the results and the chapter's layer, which lets one button stay in
  // place and flip from "Continue" to "Share". The picture for sharing is mounted from the stage
  // "chapter" on, before the stage "celebration" connects the button to `share`.
  return (
    <Animated.View style={[styles.screen, screenStyle]}>
      <View pointerEvents="box-none" {...unreachableIf(isStreakShown)} style={styles.screen}>
        <ProgressStatusBar progress={chapterEnterProgress} before="dark" after="light" />
        {stage === 'celebration' && <Fireworks />}
        <View pointerEvents="box-none" {...unreachableIf(stage === 'results')} style={StyleSheet.absoluteFill}>
          <ChapterCardLayer>
            <FlippableChapterCard
              entryProgress={chapterEnterProgress}
              front={<ChapterCardFront {...summary.card} />}
              back={<SummaryChecklistCard items={summary.checklist} fillParent />}
            />
          </ChapterCardLayer>
          <RiseIn
            progress={chapterEnterProgress}
            fadeWindow={[0.2, 1]}
            distance={24}
            style={[styles.title, { top: insets.top + spacing[64] }]}
          >
            <AppText variant="bodyLabelL" style={textStyles.inverse}>
              {t('new.objective.chapterComplete.title')}
            </AppText>
          </RiseIn>
          <CloseButton progress={chapterEnterProgress} onPress={close} />
        </View>
        <Animated.View
          pointerEvents="box-none"
          {...unreachableIf(stage !== 'results')}
          style={[StyleSheet.absoluteFill, resultsStyle]}
        >
          <ArcSheet progress={resultsEnterProgress} slideEnd={SLIDE_END} onReady={start} />
          <ConversationStatsContent
            enterProgress={resultsEnterProgress}
            bodyLine={t('new.conversation.complete.kicker', { title: summary.objectiveTitle })}
            titleLine={t('new.conversation.complete.title')}
            stats={summary.stats}
            vocab={summary.vocab}
            vocabPlaceholder={
              (answer.isPending || answer.isError) && <MissingWords failed={answer.isError} onRetry={answer.tryAgain} />
            }
            language={language}
            analyticsSource="objective_results"
          />
        </Animated.View>
        <ResultsAction enterProgress={resultsEnterProgress}>
          <Button
            onPress={pressHandlers[stage]}
            flipProgress={summary.chapterComplete ? chapterEnterProgress : undefined}
            flipChildren={t('common.share')}
            flipIcon={<Icon name="export" size={20} color={colors.content.inverse} />}
          >
            {t('common.continue')}
          </Button>
        </ResultsAction>
        {stage !== 'results' && (
          <ShareCardSource cardRef={cardRef}>
            <ShareChapterCard {...summary.card} />
          </ShareCardSource>
        )}
      </View>
      {isStreakShown && (
        <Animated.View entering={STREAK_ENTERING} style={StyleSheet.absoluteFill}>
          <StreakCompletedScreen onContinue={leave} />
        </Animated.View>
      )}
    </Animated.View>
  )
}

/**
 * Stands in for the word list, either with a retry button after a failure or with a skeleton while
 * the request is pending.
 */
function MissingWords({ failed, onRetry }: { failed: boolean; onRetry: () => void }) {
  if (failed) return <Failure onRetry={onRetry} />
  // Each bar has the height of a real list item, so three loaded words would take the same height
  // as the bars.
  return (
    <SkeletonGroup style={styles.words}>
      {[1, 2, 3].map((row) => (
        <SkeletonBar key={row} height={VOCAB_LIST_ITEM_HEIGHT} />
      ))}
    </SkeletonGroup>
  )
}

/** Loads the fireworks in advance, because they are only visible for two seconds. */
function usePreloadedFireworks(wanted: boolean) {
  useEffect(() => {
    // A failed preload is ignored, because this only warms up the file that `Fireworks` shows
    // later through `FireworksGroup`. The effect runs again if `wanted` becomes true after the
    // first render.
    if (wanted) preloadAnimation(animations.fireworks).catch(() => {})
  }, [wanted])
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  words: { gap: spacing[8] },
  title: { position: 'absolute', left: 0, right: 0, alignItems: 'center' },
})
