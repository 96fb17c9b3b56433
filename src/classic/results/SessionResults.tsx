import Ionicons from '@expo/vector-icons/Ionicons'
import { useLocalSearchParams, useRouter } from 'expo-router'
import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { z } from 'zod'
import { dataOf, safeGet } from '@/core/api/client'
import { CONVO_TYPES, VOICES } from '@/core/constants'
import { ConversationEntrySchema } from '@/core/records/conversation'
import { captureError } from '@/core/report'
import { useLocalization } from '@/core/texts/useLocalization'
import { convertSecondsToMinutesAndSeconds } from '@/core/time'
import { PressableFeedback } from '@/design/PressableFeedback'
import { ConditionalScrollView } from '../controls/ConditionalScrollView'
import { scaledFontSize } from '../controls/fonts'
import { GreyBox } from '../controls/GreyBox'
import { LabeledDivider } from '../controls/LabeledDivider'
import { Loading } from '../controls/Loading'
import { StyledText } from '../controls/StyledText'
import { TranscriptContent } from '../transcript/TranscriptContent'
import { useTranscriptStore } from '../transcript/useTranscriptStore'
import { HexagonEmoji } from './HexagonEmoji'

const SessionResultsResponseSchema = z.object({
  objective: z.object({ title: z.string(), emoji: z.string() }),
  duration: z.number(),
  transcript: z.array(ConversationEntrySchema).nullable(),
  language: z.string(),
  voice: z.enum(VOICES),
})
type Results = z.infer<typeof SessionResultsResponseSchema>

const getSessionResults = (id: string) => dataOf(safeGet(`/sessions/${id}/results`, SessionResultsResponseSchema))

/** An earlier conversation about an objective, to read again. */
export function SessionResults() {
  const { t } = useLocalization()
  const router = useRouter()
  const { id } = useLocalSearchParams<{ id: string }>()
  const results = useResults(id)
  if (!results) return <Loading />

  const { objective, duration, transcript, language, voice } = results
  return (
    <>
      <PressableFeedback aria-label={t('accessibility.close')} onPress={() => router.back()} style={styles.close}>
        <Ionicons name="close" size={scaledFontSize(40)} />
      </PressableFeedback>
      <ConditionalScrollView contentContainerStyle={styles.content}>
        <HexagonEmoji emoji={objective.emoji} />
        <StyledText>{t('speak.objective')}</StyledText>
        <StyledText type="bigMedium" style={styles.title}>
          {objective.title}
        </StyledText>
        <GreyBox style={styles.duration}>
          <StyledText type="bold">{convertSecondsToMinutesAndSeconds(duration)}</StyledText>
        </GreyBox>
        {!!transcript?.length && (
          <>
            <LabeledDivider label={t('speak.session.review')} />
            <TranscriptContent
              convoId={Number(id)}
              mode={CONVO_TYPES.SESSION}
              language={language}
              voice={voice}
              addGreyBorder
            />
          </>
        )}
      </ConditionalScrollView>
    </>
  )
}

/** Their transcript goes into the transcript's own store, for as long as the screen stands. */
function useResults(id: string) {
  const [results, setResults] = useState<Results>()
  useEffect(() => {
    const { setTranscript, resetTranscript } = useTranscriptStore.getState()
    let left = false
    getSessionResults(id)
      .then((loaded) => {
        if (left) return
        setTranscript(loaded.transcript ?? [])
        setResults(loaded)
      })
      .catch((error) => captureError('[getSessionResults] Failed to get session results', error))
    return () => {
      left = true
      resetTranscript()
    }
  }, [id])
  return results
}

const styles = StyleSheet.create({
  close: { alignSelf: 'flex-start', marginHorizontal: 16 },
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
