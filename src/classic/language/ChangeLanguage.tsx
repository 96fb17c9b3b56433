/*
 * Lists the target languages and changes the active one after a confirmation. A press hands the
 * name to the modal, which passes it on to `changeLanguage`. If a plan exists, the language is
 * switched on the server, the store is reloaded and the screen closes; otherwise nothing is
 * switched here, and the questionnaire receives the language as a parameter. While this runs,
 * `newLanguage` disables the page and already marks the new choice.
 */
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
import { LanguageIcon } from '@/design/icons/LanguageIcon'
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
  // `present` carries the chosen name into the modal, so a choice that is not yet confirmed needs
  // no state here.
  const confirmation = useRef<ActionModalHandle<string>>(null)
  /** The confirmed language, while it is being saved. */
  const [newLanguage, setNewLanguage] = useState<string>()

  async function changeLanguage(language: string) {
    // Returns before `newLanguage` is set, so the page doesn't stay disabled.
    if (!user) return
    const { trackChange, fetchUserLanguages } = useUserLanguagesStore.getState()
    setNewLanguage(language)
    try {
      if (await checkIfPlanExists(language)) {
        // `trackChange` gets a running promise, so the request has already begun. It has to finish
        // before the reload below, which could otherwise still return the old language.
        await trackChange(switchUserActiveLanguage(language))
        await fetchUserLanguages(user.id) // this also makes the stores for words and the plan load the new language
        // Reached only if both requests succeed. After an error the screen stays open, and the
        // learner can try again.
        goBack()
      } else if (navigation.isFocused()) {
        // The focus check keeps learners who have left in the meantime from being pulled into the
        // questionnaire. `replace` takes this list out of the history, so going back from there
        // doesn't lead to it.
        router.replace({ pathname: '/language_onboarding', params: { language, source: 'change_language' } })
      }
    } catch (error) {
      captureError('[changeLanguage] Failed to switch language', error)
      showError('error.network.connection')
      void fetchUserLanguages(user.id) // the server may have switched, although its response was lost
    }
    // Runs after success and failure alike, because `catch` doesn't throw again. From here on, the
    // mark follows the store.
    setNewLanguage(undefined)
  }

  // A press on the active language does nothing. If Spanish is active and French is being saved,
  // `newLanguage ?? activeLanguage` marks only French.
  return (
    <ChoicePage title={t('settings.language.title')} disabled={!!newLanguage}>
      {pinUserLanguagesFirst(targetLanguages, userLanguages, activeLanguage).map(({ name, icon_svg }) => (
        <SurveyOption
          key={name}
          selected={name === (newLanguage ?? activeLanguage)}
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
