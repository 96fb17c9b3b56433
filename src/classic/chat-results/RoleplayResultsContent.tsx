import { StyleSheet, View } from 'react-native'
import { toMessage } from '@/conversations/history/transcriptRows'
import { CHAT_TYPES } from '@/core/constants'
import type { RoleplayResults } from '@/core/records/conversation'
import { useLocalization } from '@/core/texts/useLocalization'
import { ConditionalScrollView } from '../controls/ConditionalScrollView'
import { LabeledDivider } from '../controls/LabeledDivider'
import { TranscriptContent } from '../transcript/TranscriptContent'
import { RoleplayInfo } from './InfoSheet'
import { Rating } from './Rating'
import { ResultsHeading } from './ResultsHeading'
import { getScoreSections, SCORE_ROWS } from './scores'

export function RoleplayResultsContent({ id, results }: { id: number; results: RoleplayResults }) {
  const { t } = useLocalization()
  const { user_role, ai_role, scenario, duration, transcript, language, voice } = results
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
      {transcript.length > 0 && (
        <>
          <LabeledDivider label={t('speak.roleplay.review')} />
          <TranscriptContent
            messages={transcript.map(toMessage)}
            convoId={id}
            mode={CHAT_TYPES.ROLEPLAY}
            language={language}
            voice={voice}
            addGreyBorder
          />
        </>
      )}
    </ConditionalScrollView>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: 15, width: '100%', maxWidth: 640, alignSelf: 'center', padding: 16 },
  row: { flexDirection: 'row', alignSelf: 'stretch', gap: 15 },
})
