/*
 * Explains the scores of a roleplay in text. The route names the chat and a score category. The
 * results are loaded with the same description as on the results page, then `getScoreSections`
 * turns them into the sections for that category, which are listed below a title with the score in
 * a ring.
 */
import { useLocalSearchParams } from 'expo-router'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSharedValue, withTiming } from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { ConditionalScrollView } from '../controls/ConditionalScrollView'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { GreyBox } from '../controls/GreyBox'
import { BackButton, PageTitle } from '../controls/PageTitle'
import { ProgressRing } from '../controls/ProgressRing'
import { StyledMarkdown } from '../controls/StyledMarkdown'
import { StyledText } from '../controls/StyledText'
import { MissingResults } from '../results/MissingResults'
import { useResults } from '../results/useResults'
import { ROLEPLAY_RESULTS } from './ChatResults'
import { getScoreSections, RESULTS_COLORS, type ScoreCategory, type ScoreSection } from './scores'

/**
 * The name comes from the route and can be any string. `Object.hasOwn` accepts only the categories
 * themselves, whereas the `in` operator would also accept inherited names such as "toString".
 */
const isCategory = (name: string | undefined): name is ScoreCategory => !!name && Object.hasOwn(RESULTS_COLORS, name)

/** The tutor's comments on one score, or on all scores if the category is `overall`. */
export function DetailedResults() {
  const { t } = useLocalization()
  const params = useLocalSearchParams<{ id?: string; category?: string }>()
  // A missing or unknown category falls back to `overall`, so the lookups of score, color and
  // title below always get a valid key.
  const category = isCategory(params.category) ? params.category : 'overall'
  // The category plays no part in the request, as the results contain the scores of all
  // categories.
  const { data: results, ...requestState } = useResults({ id: Number(params.id), ...ROLEPLAY_RESULTS })
  // Covers the time before the results are there as well as a failed request. `requestState` lets
  // `MissingResults` tell these apart.
  if (!results) return <MissingResults {...requestState} />
  return (
    <ConditionalScrollView style={styles.screen} contentContainerStyle={styles.content}>
      <PageTitle
        left={<BackButton />}
        right={<CircleProgressBar percentage={results[category] ?? 0} color={RESULTS_COLORS[category]} />}
      >
        {t(`speak.conversation.results.${category}`)}
      </PageTitle>
      {getScoreSections(category, results).map((section) => (
        <Section key={section.name} {...section} />
      ))}
    </ConditionalScrollView>
  )
}

/** A score from 0 to 100 in a ring that fills up to it. */
function CircleProgressBar({ percentage, color }: { percentage: number; color: string }) {
  // Starts at 0 and is kept across renders, so the first animation fills the ring from empty.
  const progress = useSharedValue(0)
  useEffect(() => {
    // Runs on mount and whenever the score changes. A score of 80 fills the ring from 0 to 80 in
    // 500 ms.
    progress.set(withTiming(percentage, { duration: 500 }))
  }, [percentage, progress])
  return (
    <ProgressRing progress={progress} size={scaledFontSize(50)} strokeWidth={scaledFontSize(6)} color={color}>
      <StyledText type="bigMedium">{percentage}</StyledText>
    </ProgressRing>
  )
}

/**
 * A section without a category is plain text under a title. The colored dot and the score appear
 * only with a category.
 */
function Section({ name, text, score, category }: ScoreSection) {
  const { t } = useLocalization()
  // These two names have their titles among the `accessibility` texts. The other names are looked
  // up next to the score categories.
  const title =
    name === 'feedback' || name === 'tips' ? t(`accessibility.${name}`) : t(`speak.conversation.results.${name}`)
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        {category && <View style={[styles.dot, { backgroundColor: RESULTS_COLORS[category] }]} />}
        <StyledText type="bigMedium">{title}</StyledText>
        {category && <StyledText type="bigMedium">{score}</StyledText>}
      </View>
      <GreyBox style={styles.text}>
        <StyledMarkdown>{text}</StyledMarkdown>
      </GreyBox>
    </View>
  )
}

/**
 * The dot's radius is half of its side, 4 of 8, which makes it a circle.
 */
const styles = StyleSheet.create({
  screen: { backgroundColor: classicColors.white },
  content: {
    gap: 24,
    width: '100%',
    maxWidth: 640,
    alignSelf: 'center',
    paddingTop: 8,
    paddingHorizontal: 16,
    paddingBottom: 16,
  },
  section: { gap: 12 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  text: { padding: 20, paddingBottom: 10 },
})
