/*
 * Lists the native languages and switches the learner to the one they confirm. A tap on another
 * language only opens the confirmation, which carries the language name to both its message and
 * its action. The action saves the language, fetches the plan again and returns to the tabs.
 * Meanwhile, local state holds the pending language, which disables the page and already shows the
 * new option as selected.
 */
import { useNavigation, useRouter } from 'expo-router'
import { useRef, useState } from 'react'
import { View } from 'react-native'
import { saveNativeLanguage } from '@/core/account/nativeLanguage'
import { usePlanStore } from '@/core/stores/usePlanStore'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { getNativeLanguages } from '@/core/texts/languages'
import { useLocalization } from '@/core/texts/useLocalization'
import { LanguageIcon } from '@/design/icons/LanguageIcon'
import { ActionModal, type ActionModalHandle } from '../controls/ActionModal'
import { renderBoldText } from '../controls/boldText'
import { StyledText } from '../controls/StyledText'
import { SurveyOption, SurveyText } from '../controls/SurveyOption'
import { ChoicePage } from '../language/ChoicePage'

export function ChangeNativeLanguage() {
  const { t, nativeLanguage, getLocalizedLanguageName, getLanguageInSentence } = useLocalization()
  // Undefined without an active language. The change then skips the plan and goes straight to the
  // navigation.
  const learnedLanguage = useUserActiveLanguage()?.language
  const router = useRouter()
  // Belongs to this screen, so `isFocused` tells whether this screen is still the one in front.
  // The router can't answer that for a particular screen.
  const navigation = useNavigation()
  // The type parameter is the language name: `present` hands it over, and the message and the
  // action receive it.
  const confirmation = useRef<ActionModalHandle<string>>(null)
  /** The confirmed language, while it is being saved. */
  const [newLanguage, setNewLanguage] = useState<string>()

  // Marks the language as pending before the first request, so the page stays disabled through
  // both the saving and the plan fetch. If the saving reports failure, neither the fetch nor the
  // navigation happens.
  async function changeNativeLanguage(language: string) {
    setNewLanguage(language)
    if (await saveNativeLanguage(language)) {
      // The server translates the plan too.
      if (learnedLanguage) await usePlanStore.getState().fetchPlan(learnedLanguage)
      // Stay on the current screen if the learner has opened another one, which may be a conversation.
      if (navigation.isFocused()) router.dismissTo('/(authenticated)/(tabs)')
    }
    // Also runs after a reported failure: the selection falls back to `nativeLanguage`, and the
    // options can be pressed again.
    setNewLanguage(undefined)
  }

  return (
    <ChoicePage title={t('settings.nativeLanguage')} disabled={!!newLanguage}>
      {getNativeLanguages().map(({ name, native_name, icon_svg }) => {
        // The language's own name appears below this one only if the two differ. With German
        // texts, "Deutsch" is therefore shown once.
        const localizedName = getLocalizedLanguageName(name)
        return (
          <SurveyOption
            key={name}
            selected={name === (newLanguage ?? nativeLanguage)}
            onPress={() => name !== nativeLanguage && confirmation.current?.present({ actionFunctionProps: name })}
            image={<LanguageIcon iconSvg={icon_svg} language={name} width={40} height={40} />}
          >
            <View>
              <SurveyText>{localizedName}</SurveyText>
              {native_name !== localizedName && (
                <StyledText type="small" color="dark-grey">
                  {native_name}
                </StyledText>
              )}
            </View>
          </SurveyOption>
        )
      })}
      <ActionModal<string>
        ref={confirmation}
        cancel
        title={`🌍 ${t('settings.nativeLanguage.change.title')}`}
        actionText={t('common.confirm')}
        actionFunction={(language) => void changeNativeLanguage(language)}
      >
        {(language) =>
          renderBoldText(t('settings.nativeLanguage.change.message', { language: getLanguageInSentence(language) }), {
            centered: true,
          })
        }
      </ActionModal>
    </ChoicePage>
  )
}
