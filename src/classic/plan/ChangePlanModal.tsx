import { useRouter } from 'expo-router'
import { type RefObject, useRef } from 'react'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { ActionModal, type ActionModalHandle } from '../controls/ActionModal'
import { StyledText } from '../controls/StyledText'

/** Asks the learner to confirm a new plan. After the sheet has closed, the questionnaire for the new plan opens. */
export function ChangePlanModal({ ref }: { ref: RefObject<ActionModalHandle | null> }) {
  const { t, getLanguageInSentence } = useLocalization()
  const router = useRouter()
  const language = useUserActiveLanguage()?.language ?? ''
  const isConfirmed = useRef(false)

  function confirm() {
    isConfirmed.current = true
    ref.current?.dismiss()
  }
  function handleDismiss() {
    if (!isConfirmed.current) return
    isConfirmed.current = false
    router.push({ pathname: '/language_onboarding', params: { language, source: 'plan_reset' } })
  }
  return (
    <ActionModal
      ref={ref}
      cancel
      title={`🔄 ${t('plan.change.title')}`}
      actionText={t('plan.change.confirm')}
      actionFunction={confirm}
      onDismiss={handleDismiss}
    >
      <StyledText style={{ textAlign: 'center' }}>
        {t('plan.change.message', { language: getLanguageInSentence(language) })}
      </StyledText>
    </ActionModal>
  )
}
