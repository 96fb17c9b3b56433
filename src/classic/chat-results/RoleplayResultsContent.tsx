/*
 * Lays out the results of a roleplay in one column: the roles and scenario, the heading, the score
 * cards and the transcript. `SCORE_ROWS` sets which cards appear and in what order, and
 * `getScoreSections` decides whether a card can be opened.
 */
import { StyleSheet, View } from 'react-native'
import type { RoleplayResults } from '@/core/records/conversation'
import { ConditionalScrollView } from '../controls/ConditionalScrollView'
import { ResultsTranscript } from '../transcript/ResultsTranscript'
import { RoleplayInfo } from './InfoSheet'
import { Rating } from './Rating'
import { ResultsHeading } from './ResultsHeading'
import { getScoreSections, SCORE_ROWS } from './scores'

/**
 * A score that is null or missing is drawn as 0. If only grammar has feedback, the cards for
 * `overall` and `grammar` open and the others do not.
 */
export function RoleplayResultsContent({ id, results }: { id: number; results: RoleplayResults }) {
  const { user_role, ai_role, scenario, duration } = results
  return (
    <ConditionalScrollView contentContainerStyle={styles.content}>
      <RoleplayInfo userRole={user_role} aiRole={ai_role} scenario={scenario} />
      <ResultsHeading duration={duration} />
      {SCORE_ROWS.map((row) => (
        <View key={row[0]} style={styles.row}>
          {row.map((category) => (
            <Rating
              key={category}
              id={id}
              category={category}
              score={results[category] ?? 0}
              hasComments={getScoreSections(category, results).length > 0}
            />
          ))}
        </View>
      ))}
      <ResultsTranscript id={id} mode="roleplay" results={results} />
    </ConditionalScrollView>
  )
}

/**
 * Rows stretch because the column centres its children, which would otherwise shrink to their
 * content.
 */
const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 15, width: '100%', maxWidth: 640, alignSelf: 'center', padding: 16 },
  row: { flexDirection: 'row', alignSelf: 'stretch', gap: 15 },
})
