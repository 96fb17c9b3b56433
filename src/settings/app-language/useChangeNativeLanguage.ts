import { useRouter } from 'expo-router'
import { useAuth } from '@/core/account/useAuth'
import { updateNativeLanguage } from '@/core/api/user'
import { invalidateAfterNativeLanguageChange } from '@/core/invalidateQueries'
import { captureError } from '@/core/report'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useToastStore } from '@/core/stores/useToastStore'
import { getUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { loadLocalization } from '@/core/texts/loadLocalization'
import { useLocalization } from '@/core/texts/useLocalization'

/** Prevents a second change while one is running, even if the settings were closed and opened again. */
let changing = false

/** Returns to the home at once. Texts and plan change there when they have loaded. */
export function useChangeNativeLanguage() {
  const { nativeLanguage } = useLocalization()
  const router = useRouter()
  return {
    changeNativeLanguage(name: string) {
      if (name === nativeLanguage || changing) return
      router.dismissTo('/new/home')
      changing = true
      void switchTo(name).finally(() => {
        changing = false
      })
    },
  }
}

/** Saves the language, then loads texts and plan again. Reports all errors itself. */
async function switchTo(name: string) {
  const learned = getUserActiveLanguage()?.language
  const { setHomeOwnsPlanLoading, reset, fetchPlan } = usePlanStore.getState()
  const fetchPlanAnew = async () => {
    if (learned) await fetchPlan(learned)
  }

  setHomeOwnsPlanLoading(true)
  reset()
  let switched = false
  try {
    await updateNativeLanguage(name)
    switched = true
    void invalidateAfterNativeLanguageChange()
    await loadLocalization(name)
    useAuth.setState(({ user }) => ({ user: user && { ...user, native_language: name } }))
    await fetchPlanAnew()
  } catch (error) {
    const what = switched ? 'Native switched but post-switch refresh failed' : 'Failed to change native language'
    captureError(`[useChangeNativeLanguage] ${what}`, error)
    await fetchPlanAnew()
    if (!switched) useToastStore.getState().showError('error.preferences.appLanguage.change.message')
  }
  setHomeOwnsPlanLoading(false)
}
