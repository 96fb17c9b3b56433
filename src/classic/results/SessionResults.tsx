/*
 * Loads one past session by the id in the route and shows its objective, length and transcript.
 * Until there are results, a placeholder takes the whole screen and covers loading, failure and
 * another attempt. The schema describes the response, the reader turns an id into a request, and
 * `useResults` sets when that request is repeated.
 */
import { useLocalSearchParams } from 'expo-router'
import { StyleSheet } from 'react-native'
import { z } from 'zod'
import { dataOf, safeGet } from '@/core/api/client'
import { CONVO_TYPES, VOICES } from '@/core/constants'
import { ConversationEntrySchema } from '@/core/records/conversation'
import { useLocalization } from '@/core/texts/useLocalization'
import { convertSecondsToMinutesAndSeconds } from '@/core/time'
import { ConditionalScrollView } from '../controls/ConditionalScrollView'
import { GreyBox } from '../controls/GreyBox'
import { StyledText } from '../controls/StyledText'
import { ResultsTranscript } from '../transcript/ResultsTranscript'
import { HexagonEmoji } from './HexagonEmoji'
import { CloseResults, MissingResults } from './MissingResults'
import { useResults } from './useResults'

/**
 * `transcript` may be null, but its key has to be present, since `nullable` doesn't accept a
 * missing field. A `voice` outside `VOICES` doesn't match the schema either.
 */
const SessionResultsResponseSchema = z.object({
  objective: z.object({ title: z.string(), emoji: z.string() }),
  duration: z.number(),
  transcript: z.array(ConversationEntrySchema).nullable(),
  language: z.string(),
  voice: z.enum(VOICES),
})

const getSessionResults = (id: number) => dataOf(safeGet(`/sessions/${id}/results`, SessionResultsResponseSchema))

/** An earlier conversation about an objective, with its transcript. */
export function SessionResults() {
  const { t } = useLocalization()
  // Route parameters are strings, so `42` arrives as text and is made a number for the request,
  // the query key and the transcript.
  const id = Number(useLocalSearchParams<{ id: string }>().id)
  const { data: results, ...requestState } = useResults({
    mode: CONVO_TYPES.SESSION,
    id,
    read: getSessionResults,
    failure: '[getSessionResults] Failed to get session results',
  })
  // Tests for data and not for an error, so results that are there stay on screen whatever the
  // request state says. `MissingResults` brings its own close button.
  if (!results) return <MissingResults {...requestState} />

  const { objective, duration } = results
  return (
    <>
      <CloseResults />
      <ConditionalScrollView contentContainerStyle={styles.content}>
        <HexagonEmoji emoji={objective.emoji} />
        <StyledText>{t('speak.objective')}</StyledText>
        <StyledText role="heading" type="bigMedium" style={styles.title}>
          {objective.title}
        </StyledText>
        <GreyBox style={styles.duration}>
          <StyledText type="bold">{convertSecondsToMinutesAndSeconds(duration)}</StyledText>
        </GreyBox>
        <ResultsTranscript id={id} mode="session" results={results} />
      </ConditionalScrollView>
    </>
  )
}

const styles = StyleSheet.create({
  content: {
    alignItems: 'center',
    gap: 8,
    width: '100%',
    maxWidth: 640,
    alignSelf: 'center',
    padding: 24,
    paddingTop: 8,
  },
  title: { textAlign: 'center' },
  duration: { marginTop: 8, paddingHorizontal: 20, paddingVertical: 12 },
})
