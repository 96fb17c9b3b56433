/*
 * Wraps `ActionModal` with the texts and the action for replacing a plan. The owner opens it
 * through `ref`, and confirming pushes the onboarding route with the active language and
 * `plan_reset` as its source.
 */
import { useRouter } from 'expo-router'
import type { Ref } from 'react'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { ActionModal, type ActionModalHandle } from '../controls/ActionModal'
import { StyledText } from '../controls/StyledText'

/** Asks the learner to confirm a new plan, and opens the questionnaire for it. */
export function ChangePlanModal({ ref }: { ref: Ref<ActionModalHandle> }) {
  const { t, getLanguageInSentence } = useLocalization()
  const router = useRouter()
  // The fallback keeps this a string while no language is active, as the route and the message
  // both use it.
  const language = useUserActiveLanguage()?.language ?? ''
  return (
    <ActionModal
      ref={ref}
      cancel
      title={`🔄 ${t('plan.change.title')}`}
      actionText={t('plan.change.confirm')}
      actionFunction={() =>
        router.push({ pathname: '/language_onboarding', params: { language, source: 'plan_reset' } })
      }
    >
      <StyledText style={{ textAlign: 'center' }}>
        {t('plan.change.message', { language: getLanguageInSentence(language) })}
      </StyledText>
    </ActionModal>
  )
}
