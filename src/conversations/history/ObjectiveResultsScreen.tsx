/*
 * Shows the feedback and the vocabulary of one objective, and lets the learner save words singly
 * or all at once. The route's `objectiveId` is parsed for the results query, whose state selects
 * the skeleton, the failure or the content. Saved words are handled by `useVocabSave`, which
 * supplies both the state and the actions for the word list. The transcript is not a part of this
 * screen: its button opens another one with the same `objectiveId`.
 */
import { useLocalSearchParams, useRouter } from 'expo-router'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { ObjectiveResults } from '@/core/records/plan'
import type { InsertVocabItem } from '@/core/records/vocabulary'
import { routeId } from '@/core/routeId'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { useScreenViewedEvent } from '@/core/useScreenViewedEvent'
import { Icon } from '@/design/icons/Icon'
import { Screen } from '@/design/layout/Screen'
import { Failure } from '@/design/loading/Failure'
import { SkeletonBar, SkeletonGroup } from '@/design/loading/Skeleton'
import { Button } from '@/design/press/Button'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { AppText } from '@/design/text/AppText'
import { colors, grid, primitive, spacing, tabletStyles, textStyles } from '@/design/tokens'
import { useVocabSave } from '@/words/useVocabSave'
import { VocabListItem } from '@/words/VocabListItem'
import { useObjectiveResults } from '../results/objectiveResults'

/** The results of an objective: the tutor's feedback, and new words that the learner can save. */
export function ObjectiveResultsScreen() {
  const { t } = useLocalization()
  const router = useRouter()
  const insets = useSafeAreaInsets()
  const { objectiveId } = useLocalSearchParams<{ objectiveId?: string }>()
  // Can be undefined, which analytics receives as null. The unparsed string is still needed for
  // the link to the transcript, since that screen parses the parameter itself.
  const id = routeId(objectiveId)
  const { data: results, isPending, isError, tryAgain } = useObjectiveResults(id)
  useScreenViewedEvent('objective_results_viewed', { objective_id: id ?? null })

  // Passes `objectiveId` and no conversation id, so the transcript screen loads the objective's
  // transcript. Without the parameter, a press does nothing.
  function openTranscript() {
    if (objectiveId) router.navigate({ pathname: '/new/conversation-transcript', params: { objectiveId } })
  }

  // Here the error is tested before the results, so a failure replaces the content even if results
  // are present. Past both checks `results` may still be undefined. The heading is then left out,
  // and the tabs stay above a list with a count of 0.
  return (
    <Screen title={t('new.objective.title')} titleSize="small" onBack={router.back}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[
          tabletStyles.contentColumn,
          styles.content,
          { paddingBottom: insets.bottom + spacing[24] },
        ]}
      >
        {isPending ? (
          <ObjectiveResultsSkeleton />
        ) : isError ? (
          <Failure onRetry={tryAgain} />
        ) : (
          <>
            {results && <Review results={results} />}
            <View style={styles.tabs}>
              {/* Looks like the selected tab. The other tab opens its own screen. */}
              <Button size="small">{t('new.objective.vocab')}</Button>
              <Button size="small" variant="secondary" onPress={openTranscript}>
                {t('speak.transcript.title')}
              </Button>
            </View>
            <NewWords words={results?.vocab ?? []} />
          </>
        )}
      </ScrollView>
    </Screen>
  )
}

/**
 * Without feedback, the title stands alone.
 */
function Review({ results }: { results: ObjectiveResults }) {
  return (
    <View style={styles.review}>
      <AppText role="heading" variant="headingXl" style={textStyles.primary}>
        {results.title}
      </AppText>
      {results.feedback && (
        <AppText variant="bodyTextL" style={textStyles.secondary}>
          {results.feedback}
        </AppText>
      )}
    </View>
  )
}

/**
 * The language comes from the learner's active language, not from the results, and it is used both
 * for saving and for the rows. It can be undefined.
 */
function NewWords({ words }: { words: InsertVocabItem[] }) {
  const { t } = useLocalization()
  const language = useUserActiveLanguage()?.language
  // One call serves the button and the rows, so that `isSaved`, `toggle` and `saveAll` belong
  // together. Calling the hook in each row would split them.
  const { isSaved, toggle, saveAll } = useVocabSave(language, 'objective_results')
  // The count covers the whole list, saved or not: with three words it stays 3 after they are
  // saved, and a word that comes twice counts twice. `saveAll` likewise receives the full list,
  // including words that are saved already.
  return (
    <View style={styles.words}>
      <View style={styles.wordsHeader}>
        <AppText variant="bodyLabelL" style={[styles.accent, styles.count]}>
          {words.length} {t('new.objective.newWords')}
        </AppText>
        <PressableFeedback hitSlop={spacing[8]} onPress={() => saveAll(words)} style={styles.saveAll}>
          <AppText variant="bodyLabelL" style={styles.accent}>
            {t('new.objective.saveAll')}
          </AppText>
          <Icon name="saveFill" size={20} color={primitive.brand.blue} />
        </PressableFeedback>
      </View>
      {words.map((word, index) => (
        <VocabListItem
          // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes its order, and a word may come twice
          key={index}
          word={word.text}
          translation={word.translation}
          language={language}
          saved={isSaved(word)}
          onSave={() => toggle(word)}
        />
      ))}
    </View>
  )
}

/**
 * Follows the layout of the loaded content from top to bottom: title, feedback, two tabs, the
 * header of the words, and the words. It borrows `tabs`, `wordsHeader` and `words`, so changes to
 * those reach it, but the sizes of the bars are fixed here and must be adapted by hand.
 */
function ObjectiveResultsSkeleton() {
  return (
    <SkeletonGroup style={styles.skeleton}>
      <View style={styles.skeletonLines}>
        <SkeletonBar width="85%" height={40} borderRadius={12} />
        <SkeletonBar width="55%" height={40} borderRadius={12} />
      </View>
      <View style={styles.skeletonLines}>
        <SkeletonBar width="100%" height={18} borderRadius={spacing[8]} />
        <SkeletonBar width="95%" height={18} borderRadius={spacing[8]} />
        <SkeletonBar width="60%" height={18} borderRadius={spacing[8]} />
      </View>
      <View style={styles.tabs}>
        <SkeletonBar width={96} height={40} borderRadius={20} />
        <SkeletonBar width={120} height={40} borderRadius={20} />
      </View>
      <View style={styles.wordsHeader}>
        <SkeletonBar width={108} height={16} borderRadius={spacing[8]} />
        <SkeletonBar width={80} height={16} borderRadius={spacing[8]} />
      </View>
      <View style={styles.words}>
        <SkeletonBar width="100%" height={84} borderRadius={20} />
        <SkeletonBar width="100%" height={84} borderRadius={20} />
        <SkeletonBar width="100%" height={84} borderRadius={20} />
      </View>
    </SkeletonGroup>
  )
}

/**
 * `skeleton` repeats the gap of `content`. The loaded sections are in a fragment and so are direct
 * children of the scroll content, which spaces them. The skeleton is a single child, so its
 * sections need a gap of their own. Change both together. `count` may shrink, which leaves room
 * for the save button beside a long text.
 */
const styles = StyleSheet.create({
  content: { gap: spacing[24], paddingHorizontal: grid.margin, paddingTop: spacing[16] },
  review: { gap: spacing[16] },
  tabs: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing[8] },
  words: { gap: spacing[8] },
  wordsHeader: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing[16],
    paddingVertical: spacing[8],
  },
  saveAll: { flexDirection: 'row', alignItems: 'center', gap: spacing[4] },
  count: { flexShrink: 1 },
  accent: { color: colors.content.accent },
  skeleton: { gap: spacing[24] },
  skeletonLines: { gap: spacing[8] },
})
