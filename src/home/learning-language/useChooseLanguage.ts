import { type RefObject, useState } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { useUserOnboardingData } from '@/core/account/useUserOnboardingData'
import { useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { wait } from '@/core/waiting'
import type { BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { useNewLanguageOnboardingStore } from '@/handoff/useNewLanguageOnboardingStore'
import { requireVoiceSupport } from '@/platform/sound/voiceSupport'
import { switchLanguage } from './switchLanguage'

/** Shows the learner their choice before the sheet closes. */
const CLOSING_DELAY_MS = 500

/** Switches to a language that the learner already studies, or starts the onboarding for a new one. */
export function useChooseLanguage(sheet: RefObject<BottomSheetHandle | null>) {
  const { user } = useAuth()
  /** The new language, until the sheet has closed. */
  const [addedLanguage, setAdded] = useState<string>()

  const closeSoon = async () => {
    await wait(CLOSING_DELAY_MS)
    await sheet.current?.dismiss()
  }

  async function add(language: string) {
    if (addedLanguage) return
    useUserOnboardingData.getState().setSelectedLanguage(language)
    setAdded(language)
    useNewLanguageOnboardingStore.getState().open()
    await closeSoon()
    setAdded(undefined)
  }

  function choose(language: string) {
    const studied = useUserLanguagesStore.getState().userLanguages.find((one) => one.language === language)
    if (!user || studied?.is_active) return
    if (!studied) {
      if (requireVoiceSupport()) void add(language)
      return
    }
    void closeSoon()
    void switchLanguage(language, user.id)
  }

  return { addedLanguage, choose }
}
