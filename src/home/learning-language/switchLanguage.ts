import { isSignedIn } from '@/core/account/useAuth'
import { switchUserActiveLanguage } from '@/core/api/user'
import { PlanStatus } from '@/core/records/plan'
import { captureError } from '@/core/report'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useToastStore } from '@/core/stores/useToastStore'
import { getUserActiveLanguage, useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { createQueue } from '@/core/waiting'

/** Number of the latest switch. Earlier ones stop when they notice a higher number, or another learner. */
let newestSwitch = 0
const sendInTurn = createQueue()

/** Makes another of the learner's languages the active one, first on the device and then on the server. */
export async function switchLanguage(language: string, userId: string) {
  const thisSwitch = ++newestSwitch
  const isOutdated = () => thisSwitch !== newestSwitch || !isSignedIn(userId)
  const { userLanguages: previousLanguages, trackChange, fetchUserLanguages } = useUserLanguagesStore.getState()
  const { setHomeOwnsPlanLoading, reset, fetchPlan } = usePlanStore.getState()
  setHomeOwnsPlanLoading(true) // before the language changes, because `usePlanStore` would also request the plan then
  reset()
  useUserLanguagesStore.setState({
    userLanguages: previousLanguages.map((known) => ({ ...known, is_active: known.language === language })),
  })

  try {
    await trackChange(
      sendInTurn(async () => {
        if (!isOutdated()) await switchUserActiveLanguage(language)
      }),
    )
  } catch (error) {
    captureError('[LearningSheet] failed to switch language', error)
    if (!isOutdated()) {
      useToastStore.getState().showError('error.network.connection.message')
      // Restore the languages here, because the request below may fail as well.
      useUserLanguagesStore.setState({ userLanguages: previousLanguages })
    }
  }
  if (isOutdated()) return
  await fetchUserLanguages(userId)
  if (isOutdated()) return

  const active = getUserActiveLanguage()?.language
  if (active) await fetchPlan(active)
  // While the plan is being generated, the home continues to show that it is loading.
  if (!isOutdated() && usePlanStore.getState().status !== PlanStatus.GENERATING) setHomeOwnsPlanLoading(false)
}
