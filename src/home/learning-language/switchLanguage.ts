import { isSignedIn } from '@/core/account/useAuth'
import { switchUserActiveLanguage } from '@/core/api/user'
import type { UserLanguage } from '@/core/records/user'
import { captureError } from '@/core/report'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useToastStore } from '@/core/stores/useToastStore'
import { useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { createQueue } from '@/core/waiting'

const sendInTurn = createQueue()

/** Makes another of the learner's languages the active one, first on the device and then on the server. */
export async function switchLanguage(language: string, userId: string) {
  const { userLanguages, trackChange, fetchUserLanguages } = useUserLanguagesStore.getState()
  showLanguages(userLanguages.map((known) => ({ ...known, is_active: known.language === language })))
  try {
    await trackChange(sendInTurn(() => switchUserActiveLanguage(language)))
  } catch (error) {
    if (!isSignedIn(userId)) return
    captureError('[LearningSheet] failed to switch language', error)
    useToastStore.getState().showError('error.network.connection.message')
    showLanguages(userLanguages) // now, because the request below may fail as well
  }
  if (isSignedIn(userId)) await fetchUserLanguages(userId)
}

/** The words and the plan of the active language are then loaded by their stores. */
function showLanguages(userLanguages: UserLanguage[]) {
  usePlanStore.getState().reset()
  useUserLanguagesStore.setState({ userLanguages })
}
