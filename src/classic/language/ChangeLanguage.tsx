import { useNavigation, useRouter } from 'expo-router'
import { useRef, useState } from 'react'
import { saveToAccount } from '@/core/account/saveToAccount'
import { useAuth } from '@/core/account/useAuth'
import { checkIfPlanExists } from '@/core/api/plan'
import { switchUserActiveLanguage } from '@/core/api/user'
import { captureError } from '@/core/report'
import { showError } from '@/core/stores/showError'
import { useUserActiveLanguage, useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { pinUserLanguagesFirst } from '@/core/texts/languages'
import { useLocalization } from '@/core/texts/useLocalization'
import { LanguageIcon } from '@/design/LanguageIcon'
import { useOneAtATime } from '@/design/useOneAtATime'
import { ActionModal, type ActionModalHandle } from '../controls/ActionModal'
import { renderBoldText } from '../controls/boldText'
import { SurveyOption, SurveyText } from '../controls/SurveyOption'
import { useBackOrHome } from '../controls/useBackOrHome'
import { ChoicePage } from './ChoicePage'

/** Switches to another language. If the learner has no plan for that language yet, its questionnaire opens instead. */
export function ChangeLanguage() {
  const { t, getLocalizedLanguageName, getLanguageInSentence, targetLanguages } = useLocalization()
  const router = useRouter()
  const navigation = useNavigation()
  const goBack = useBackOrHome()
  const { user } = useAuth()
  const userLanguages = useUserLanguagesStore((store) => store.userLanguages)
  const activeLanguage = useUserActiveLanguage()?.language
  const confirmation = useRef<ActionModalHandle<string>>(null)
  /** The search for a plan after the learner has confirmed a language. Closing the sheet cancels it. */
  const planSearch = useRef<{ isCancelled: boolean }>(undefined)
  /** True from the request to switch until the app shows the new language. It is then too late to cancel. */
  const [isSwitching, setIsSwitching] = useState(false)

  async function changeLanguage(language: string) {
    if (planSearch.current || isSwitching) return
    const search = { isCancelled: false }
    planSearch.current = search
    const hasPlan = await findPlan(language, search)
    if (search.isCancelled) return
    planSearch.current = undefined
    if (hasPlan === undefined || !navigation.isFocused()) return
    if (hasPlan) return switchLanguage(language)
    router.replace({ pathname: '/language_onboarding', params: { language, source: 'change_language' } })
  }
  function cancelPlanSearch() {
    if (planSearch.current) planSearch.current.isCancelled = true
    planSearch.current = undefined
  }
  const switchLanguage = useOneAtATime(async (language: string) => {
    if (!user) return
    setIsSwitching(true)
    const hasSwitched = await requestSwitch(language)
    await confirmation.current?.dismiss()
    // This also makes the stores for words and the plan load the data of the new language. Do it after a failure, too:
    // the server may have switched even if its response was lost.
    const reading = useUserLanguagesStore.getState().fetchUserLanguages(user.id)
    if (hasSwitched) await reading
    setIsSwitching(false)
    if (hasSwitched) goBack()
  })

  return (
    <ChoicePage title={t('settings.language.title')} disabled={isSwitching}>
      {pinUserLanguagesFirst(targetLanguages, userLanguages, activeLanguage).map(({ name, icon_svg }) => (
        <SurveyOption
          key={name}
          selected={name === activeLanguage}
          onPress={() => name !== activeLanguage && confirmation.current?.present({ actionFunctionProps: name })}
          image={<LanguageIcon iconSvg={icon_svg} language={name} width={40} height={40} />}
        >
          <SurveyText>{getLocalizedLanguageName(name)}</SurveyText>
        </SurveyOption>
      ))}
      <ActionModal<string>
        ref={confirmation}
        cancel
        title={`🌎 ${t('settings.language.change.title')}`}
        actionText={t('common.confirm')}
        actionFunction={(language) => void changeLanguage(language)}
        onDismiss={cancelPlanSearch}
      >
        {(language) =>
          renderBoldText(t('settings.language.change.message', { language: getLanguageInSentence(language) }), {
            centered: true,
          })
        }
      </ActionModal>
    </ChoicePage>
  )
}

/** Returns undefined if the server can't be reached. */
async function findPlan(language: string, search: { isCancelled: boolean }) {
  try {
    return await checkIfPlanExists(language)
  } catch (error) {
    captureError('[changeLanguage] Failed to look for a plan', error)
    if (!search.isCancelled) showError('error.network.connection')
  }
}

/** Returns false if the request has failed. */
async function requestSwitch(language: string) {
  try {
    const { trackChange } = useUserLanguagesStore.getState()
    await trackChange(saveToAccount(() => switchUserActiveLanguage(language)))
    return true
  } catch (error) {
    captureError('[changeLanguage] Failed to switch language', error)
    showError('error.network.connection')
    return false
  }
}
