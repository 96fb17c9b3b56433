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
let isChanging = false

/** Returns to the home at once. Texts and plan change there when they have loaded. */
export function useChangeNativeLanguage() {
  const { nativeLanguage } = useLocalization()
  const router = useRouter()
  return {
    changeNativeLanguage(language: string) {
      if (language === nativeLanguage || isChanging) return
      router.dismissTo('/new/home')
      isChanging = true
      void saveNativeLanguage(language).finally(() => {
        isChanging = false
      })
    },
  }
}

/** Saves the language, then loads texts and plan again. Reports all errors itself. */
async function saveNativeLanguage(language: string) {
  const studiedLanguage = getUserActiveLanguage()?.language
  const { setHomeOwnsPlanLoading, reset, fetchPlan } = usePlanStore.getState()
  const refetchPlan = async () => {
    if (studiedLanguage) await fetchPlan(studiedLanguage)
  }

  setHomeOwnsPlanLoading(true)
  reset()
  let isSaved = false
  try {
    await updateNativeLanguage(language)
    isSaved = true
    void invalidateAfterNativeLanguageChange()
    await loadLocalization(language)
    useAuth.setState(({ user }) => ({ user: user && { ...user, native_language: language } }))
    await refetchPlan()
  } catch (error) {
    const message = isSaved ? 'Native switched but post-switch refresh failed' : 'Failed to change native language'
    captureError(`[useChangeNativeLanguage] ${message}`, error)
    await refetchPlan()
    if (!isSaved) useToastStore.getState().showError('error.preferences.appLanguage.change.message')
  }
  setHomeOwnsPlanLoading(false)
}
