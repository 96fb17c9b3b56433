import { useRouter } from 'expo-router'
import { saveNativeLanguage } from '@/core/account/nativeLanguage'
import { usePlanStore } from '@/core/stores/usePlanStore'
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

/** Saves the language, then loads the plan again, which the server translates. */
async function changeTo(language: string) {
  const { setHomeOwnsPlanLoading, reset, fetchPlan } = usePlanStore.getState()
  setHomeOwnsPlanLoading(true)
  reset()
  await saveNativeLanguage(language)
  const studiedLanguage = getUserActiveLanguage()?.language
  if (studiedLanguage) await fetchPlan(studiedLanguage)
  setHomeOwnsPlanLoading(false)
}
