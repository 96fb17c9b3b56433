import { isSignedIn } from '@/core/account/useAuth'
import { switchUserActiveLanguage } from '@/core/api/user'
import { PlanStatus } from '@/core/records/plan'
import { captureError } from '@/core/report'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useToastStore } from '@/core/stores/useToastStore'
import { getUserActiveLanguage, useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { createQueue } from '@/core/waiting'

/** An older switch leaves the rest to the newest one, and all of it to the next learner. */
let newestSwitch = 0
const sendInTurn = createQueue()

/** Makes one of the learner's languages the one that they study: at once on the device, then on the server. */
export async function switchLanguage(language: string, userId: string) {
  const thisSwitch = ++newestSwitch
  const isOver = () => thisSwitch !== newestSwitch || !isSignedIn(userId)
  const { userLanguages: before, change, fetchUserLanguages } = useUserLanguagesStore.getState()
  const { setHomeOwnsPlanLoading, reset, fetchPlan } = usePlanStore.getState()
  setHomeOwnsPlanLoading(true) // before the language changes: else the plan is asked for there, too
  reset()
  useUserLanguagesStore.setState({
    userLanguages: before.map((known) => ({ ...known, is_active: known.language === language })),
  })

  try {
    await change(sendInTurn(async () => void (isOver() || (await switchUserActiveLanguage(language)))))
  } catch (error) {
    captureError('[LearningSheet] failed to switch language', error)
    if (!isOver()) {
      useToastStore.getState().showError('error.network.connection.message')
      // The server may be out of reach for the next question too.
      useUserLanguagesStore.setState({ userLanguages: before })
    }
  }
  if (isOver()) return
  await fetchUserLanguages(userId)
  if (isOver()) return

  const active = getUserActiveLanguage()?.language
  if (active) await fetchPlan(active)
  // A plan that is being made keeps the home waiting until it is there.
  if (!isOver() && usePlanStore.getState().status !== PlanStatus.GENERATING) setHomeOwnsPlanLoading(false)
}
