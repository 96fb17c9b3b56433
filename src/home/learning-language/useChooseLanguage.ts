import { type RefObject, useState } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { wait } from '@/core/waiting'
import type { BottomSheetHandle } from '@/design/BottomSheet'
import { useNewLanguageOnboardingStore } from '@/handoff/useNewLanguageOnboardingStore'
import { switchLanguage } from './switchLanguage'

/** The learner sees the choice before the sheet goes. */
const CLOSING_DELAY_MS = 500

/** A language that the learner knows is switched to; a new one begins with a talk. */
export function useChooseLanguage(sheet: RefObject<BottomSheetHandle | null>) {
  const { user } = useAuth()
  /** The new language whose talk is about to begin. */
  const [added, setAdded] = useState<string>()

  const closeSoon = async () => {
    await wait(CLOSING_DELAY_MS)
    await sheet.current?.dismiss()
  }

  async function add(language: string) {
    if (added) return
    useUserOnboardingData.getState().setSelectedLanguage(language)
    setAdded(language)
    useNewLanguageOnboardingStore.getState().open()
    await closeSoon()
    setAdded(undefined)
  }

  function choose(language: string) {
    const known = useUserLanguagesStore.getState().userLanguages.find((one) => one.language === language)
    if (!user || known?.is_active) return
    if (!known) return void add(language)
    void closeSoon()
    void switchLanguage(language, user.id)
  }

  return { added, choose }
}
