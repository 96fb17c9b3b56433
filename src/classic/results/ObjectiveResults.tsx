import { useLocalSearchParams, useRouter } from 'expo-router'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { useObjectiveResults } from '@/conversations/results/objectiveResults'
import type { ApiError } from '@/core/api/client'
import type { ObjectiveResults as Results } from '@/core/records/plan'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { getUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { BlueButton } from '../controls/BlueButton'
import { useNewStreak } from '../conversation/completeConversation'
import { StreakCelebrationContainer } from '../streak/StreakCelebrationContainer'
import { CloseResults, MissingResults } from './MissingResults'
import { ObjectiveResultsContent } from './ObjectiveResultsContent'

type Params = { id: string; entryPoint: 'live' | 'history' }

/** The results of an objective, shown right after the conversation ("live") or from the history. */
export function ObjectiveResults() {
  const { id, entryPoint } = useLocalSearchParams<Params>()
  const newStreak = useNewStreak(entryPoint)
  const isLive = entryPoint === 'live'
  const { data: results, error, isError, tryAgain } = useObjectiveResults(Number(id))
  useReturnHomeIf((error as ApiError | null)?.status === 404)
  useRefreshPlan()
  return (
    <StreakCelebrationContainer newStreak={newStreak ?? null}>
      {results && newStreak !== undefined ? (
        <Content results={results} isLive={isLive} />
      ) : (
        <MissingResults isError={isError} tryAgain={tryAgain} />
      )}
    </StreakCelebrationContainer>
  )
}

function Content({ results, isLive }: { results: Results; isLive: boolean }) {
  const { t } = useLocalization()
  const router = useRouter()
  return (
    <View style={styles.screen}>
      {!isLive && <CloseResults />}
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

/** Returns to the home if the objective does not exist. */
function useReturnHomeIf(isMissing: boolean) {
  const router = useRouter()
  useEffect(() => {
    if (isMissing) router.dismissTo('/(authenticated)/(tabs)')
  }, [isMissing, router])
}

/** Loads the plan again, so that the home and the plan show the next objective when the learner returns to them. */
function useRefreshPlan() {
  useEffect(() => {
    refreshPlan()
    // Load it once more when the screen closes. The first response may still contain the old state.
    return refreshPlan
  }, [])
}

function refreshPlan() {
  const language = getUserActiveLanguage()?.language
  if (language) void usePlanStore.getState().fetchPlan(language)
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  footer: { width: '100%', maxWidth: 560, alignSelf: 'center', padding: 24, paddingBottom: 16 },
})
