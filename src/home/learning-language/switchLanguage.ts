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
  const isOver = () => thisSwitch !== newestSwitch || !isSignedIn(userId)
  const { userLanguages: before, trackChange, fetchUserLanguages } = useUserLanguagesStore.getState()
  const { setHomeOwnsPlanLoading, reset, fetchPlan } = usePlanStore.getState()
  setHomeOwnsPlanLoading(true) // before the language changes, because `usePlanStore` would also request the plan then
  reset()
  useUserLanguagesStore.setState({
    userLanguages: before.map((known) => ({ ...known, is_active: known.language === language })),
  })

  try {
    await trackChange(sendInTurn(async () => void (isOver() || (await switchUserActiveLanguage(language)))))
  } catch (error) {
    captureError('[LearningSheet] failed to switch language', error)
    if (!isOver()) {
      useToastStore.getState().showError('error.network.connection.message')
      // Restore the languages here, because the request below may fail as well.
      useUserLanguagesStore.setState({ userLanguages: before })
    }
  }
  if (isOver()) return
  await fetchUserLanguages(userId)
  if (isOver()) return

  const active = getUserActiveLanguage()?.language
  if (active) await fetchPlan(active)
  // While the plan is being generated, the home continues to show that it is loading.
  if (!isOver() && usePlanStore.getState().status !== PlanStatus.GENERATING) setHomeOwnsPlanLoading(false)
}
