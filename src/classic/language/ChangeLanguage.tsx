import { useNavigation, useRouter } from 'expo-router'
import { useRef, useState } from 'react'
import { useAuth } from '@/core/account/useAuth'
import { checkIfPlanExists } from '@/core/api/plan'
import { switchUserActiveLanguage } from '@/core/api/user'
import { captureError } from '@/core/report'
import { showError } from '@/core/stores/showError'
import { useUserActiveLanguage, useUserLanguagesStore } from '@/core/stores/useUserLanguagesStore'
import { pinUserLanguagesFirst } from '@/core/texts/languages'
import { useLocalization } from '@/core/texts/useLocalization'
import { LanguageIcon } from '@/design/LanguageIcon'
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
  /** Set while a confirmed change is running. */
  const runningChange = useRef<{ isCancelled: boolean }>(undefined)
  /**
   * True from the request to switch until the app shows the new language. Before the request, the learner can cancel
   * and choose another language.
   */
  const [isSwitching, setIsSwitching] = useState(false)
  /** The language to which the server has switched, until the app shows it. */
  const switchedLanguage = useRef<string>(undefined)

  async function changeLanguage(language: string) {
    if (runningChange.current) return
    const change = { isCancelled: false }
    runningChange.current = change
    await switchIfPlanExists(language, change)
    if (runningChange.current === change) runningChange.current = undefined
  }
  async function switchIfPlanExists(language: string, change: { isCancelled: boolean }) {
    try {
      const hasPlan = await checkIfPlanExists(language)
      if (change.isCancelled || !navigation.isFocused()) return
      if (!hasPlan) {
        return router.replace({ pathname: '/language_onboarding', params: { language, source: 'change_language' } })
      }
      setIsSwitching(true)
      switchedLanguage.current = await requestSwitch(language)
      if (!switchedLanguage.current) {
        setIsSwitching(false)
        // The server may have switched even if its response was lost, so load the languages again.
        if (user) void useUserLanguagesStore.getState().fetchUserLanguages(user.id)
      }
      // The server has already switched, so it is too late to cancel.
      if (change.isCancelled) await showSwitchedLanguage()
      else confirmation.current?.dismiss()
    } catch (error) {
      captureError('[changeLanguage] Failed to look for a plan', error)
      if (!change.isCancelled) showError('error.network.connection')
    }
  }
  function handleDismiss() {
    if (!runningChange.current) return void showSwitchedLanguage()
    runningChange.current.isCancelled = true
    if (!isSwitching) runningChange.current = undefined
  }
  async function showSwitchedLanguage() {
    if (!switchedLanguage.current || !user) return
    switchedLanguage.current = undefined
    // This also makes the stores for words and the plan load the data of the new language.
    await useUserLanguagesStore.getState().fetchUserLanguages(user.id)
    setIsSwitching(false)
    goBack()
  }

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
        onDismiss={handleDismiss}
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

async function requestSwitch(language: string) {
  try {
    return (await switchUserActiveLanguage(language)).language
  } catch (error) {
    captureError('[changeLanguage] Failed to switch language', error)
    showError('error.network.connection')
  }
}
