import { useRouter } from 'expo-router'
import { saveNativeLanguage } from '@/core/account/nativeLanguage'
import { captureError } from '@/core/report'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useToastStore } from '@/core/stores/useToastStore'
import { getUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'

/** Returns to the home at once. Texts and plan change there when they have loaded. */
export function useChangeNativeLanguage() {
  const { nativeLanguage } = useLocalization()
  const router = useRouter()
  return {
    changeNativeLanguage(language: string) {
      if (language === nativeLanguage) return
      router.dismissTo('/new/home')
      void changeTo(language)
    },
  }
}

/** Saves the language, then loads the plan again, which the server translates. Reports all errors itself. */
async function changeTo(language: string) {
  const { setHomeOwnsPlanLoading, reset, fetchPlan } = usePlanStore.getState()
  setHomeOwnsPlanLoading(true)
  reset()
  try {
    await saveNativeLanguage(language)
  } catch (error) {
    captureError('[useChangeNativeLanguage] Failed to change native language', error)
    useToastStore.getState().showError('error.preferences.appLanguage.change.message')
  }
  const studiedLanguage = getUserActiveLanguage()?.language
  if (studiedLanguage) await fetchPlan(studiedLanguage)
  setHomeOwnsPlanLoading(false)
}
