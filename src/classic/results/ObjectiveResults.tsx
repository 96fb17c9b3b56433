import Ionicons from '@expo/vector-icons/Ionicons'
import { useQuery } from '@tanstack/react-query'
import { useLocalSearchParams, useRouter } from 'expo-router'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import {
  fetchObjectiveResultsWithRetry,
  OBJECTIVE_RESULTS_RETRY_DELAYS_MS,
} from '@/conversations/results/objectiveResults'
import { getObjectiveResults } from '@/core/api/plan'
import { queryClient, queryKeys } from '@/core/queryCache'
import type { ObjectiveResults as Results } from '@/core/records/plan'
import { captureError } from '@/core/report'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { getUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/PressableFeedback'
import { BlueButton } from '../controls/BlueButton'
import { scaledFontSize } from '../controls/fonts'
import { Loading } from '../controls/Loading'
import { StreakCelebrationContainer } from '../streak/StreakCelebrationContainer'
import { ObjectiveResultsContent } from './ObjectiveResultsContent'

type Params = { id: string; entryPoint: 'live' | 'history'; newStreak?: string }

/** What the learner has reached in an objective of the plan: right after it ("live"), or later. */
export function ObjectiveResults() {
  const { id, entryPoint, newStreak } = useLocalSearchParams<Params>()
  const isLive = entryPoint === 'live'
  const results = useResults(Number(id), isLive)
  useFreshPlan()
  return (
    <StreakCelebrationContainer newStreak={newStreak ? Number(newStreak) : null}>
      {results ? <Content results={results} isLive={isLive} /> : <Loading />}
    </StreakCelebrationContainer>
  )
}

function Content({ results, isLive }: { results: Results; isLive: boolean }) {
  const { t } = useLocalization()
  const router = useRouter()
  return (
    <View style={styles.screen}>
      {!isLive && (
        <PressableFeedback aria-label={t('accessibility.close')} onPress={() => router.back()} style={styles.close}>
          <Ionicons name="close" size={scaledFontSize(40)} />
        </PressableFeedback>
      )}
      <ObjectiveResultsContent results={results} />
      {isLive && (
        <View style={styles.footer}>
          <BlueButton small onPress={() => router.back()}>
            {t('common.continue')}
          </BlueButton>
        </View>
      )}
    </View>
  )
}

/** After a conversation its words are still being picked; there may be none. */
const WORD_DELAYS_MS = OBJECTIVE_RESULTS_RETRY_DELAYS_MS.slice(0, 4)

/** Nothing while they load. Without results there is nothing to stay for. */
function useResults(id: number, isLive: boolean) {
  const router = useRouter()
  const { data, error } = useQuery(
    {
      queryKey: queryKeys.objectiveResults(id),
      queryFn: () => (isLive ? fetchObjectiveResultsWithRetry(id, WORD_DELAYS_MS) : getObjectiveResults(id)),
    },
    queryClient,
  )
  useEffect(() => {
    if (!error) return
    captureError('[getObjectiveResults] Failed to get objective results', error)
    router.dismissTo('/(authenticated)/(tabs)')
  }, [error, router])
  return data
}

/** The home and the plan show the finished objective when the learner comes back. */
function useFreshPlan() {
  useEffect(
    () => () => {
      const language = getUserActiveLanguage()?.language
      if (language) void usePlanStore.getState().fetchPlan(language)
    },
    [],
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  close: { alignSelf: 'flex-start', marginHorizontal: 16 },
  footer: { width: '100%', maxWidth: 560, alignSelf: 'center', padding: 24, paddingBottom: 16 },
})
