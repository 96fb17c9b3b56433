/*
 * Shows the active chapter as a heading, a progress bar and one row for each objective. The bar is
 * computed from the objectives' statuses on each render, so it cannot disagree with the rows.
 * Completed objectives can be pressed and lead to their results, while the others are plain text.
 */
import { useRouter } from 'expo-router'
import { StyleSheet, View } from 'react-native'
import type { ActiveChapter, Objective } from '@/core/records/plan'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { analytics } from '@/platform/services/analytics'
import { classicColors } from '../controls/colors'
import { scaledFontSize } from '../controls/fonts'
import { Ionicons } from '../controls/icons/Ionicons'
import { ProgressBar } from '../controls/ProgressBar'
import { StyledText } from '../controls/StyledText'
import { PlanPulseDot } from './PlanPulseDot'

/** Smallest value that the progress bar shows, so that it never looks empty. */
const MIN_PROGRESS = 0.03

/** The active chapter, with its progress and objectives. */
export function ChapterCard({ chapter: { title, objectives } }: { chapter: ActiveChapter }) {
  const completed = objectives.filter(({ status }) => status === 'completed').length
  // A chapter without objectives gets 0, which also avoids dividing by zero. Otherwise the minimum
  // applies: 0 of 4 completed gives 0.03, and 1 of 4 gives 0.25.
  const progress = objectives.length === 0 ? 0 : Math.max(MIN_PROGRESS, completed / objectives.length)
  return (
    <View style={styles.card}>
      <View style={styles.heading}>
        <View style={styles.rule} />
        <StyledText role="heading" type="smallTitle" style={styles.title}>
          {title}
        </StyledText>
        <View style={styles.rule} />
      </View>
      <View style={styles.bar}>
        <ProgressBar progress={progress} color={classicColors.green} height={scaledFontSize(4)} />
      </View>
      {objectives.map((objective) => (
        <ObjectiveRow key={objective.id} {...objective} />
      ))}
    </View>
  )
}

function ObjectiveRow({ id, title, emoji, status }: Objective) {
  // Called before the early return, because hooks must run in the same order when the status
  // changes to completed.
  const router = useRouter()
  // Only the active objective gets the dot. Those that are neither active nor completed show just
  // their emoji and title.
  if (status !== 'completed') {
    return (
      <View style={styles.objective}>
        <StyledText>{emoji}</StyledText>
        <StyledText style={styles.objectiveTitle}>{title}</StyledText>
        {status === 'active' && <PlanPulseDot />}
      </View>
    )
  }
  function openResults() {
    analytics.capture('plan_objective_viewed', { objective_id: id })
    router.navigate({ pathname: '/objective_results', params: { id, entryPoint: 'history' } })
  }
  return (
    <PressableFeedback onPress={openResults} style={styles.objective}>
      <Ionicons name="checkmark-circle" size={scaledFontSize(22)} color={classicColors.green} />
      <StyledText color="green" style={styles.objectiveTitle}>
        {title}
      </StyledText>
    </PressableFeedback>
  )
}

/**
 * The minimum height of an objective equals the size of `PlanPulseDot`, so a row does not grow
 * when its dot appears.
 */
const styles = StyleSheet.create({
  card: { gap: 16, paddingVertical: 24 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  rule: { flex: 1, height: 1, backgroundColor: classicColors['light-grey-2'] },
  title: { maxWidth: '80%', textAlign: 'center' },
  bar: { marginHorizontal: 80 },
  objective: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: scaledFontSize(30) },
  objectiveTitle: { flexShrink: 1 },
})
