import { useRouter } from 'expo-router'
import { type Ref, useImperativeHandle, useRef } from 'react'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { ActionModal, type ActionModalHandle } from '../controls/ActionModal'
import { StyledText } from '../controls/StyledText'

/** Asks before the plan begins anew; the questions for the next one open once the sheet is gone. */
export function ChangePlanModal({ ref }: { ref: Ref<ActionModalHandle> }) {
  const { t, getLanguageInSentence } = useLocalization()
  const router = useRouter()
  const language = useUserActiveLanguage()?.language ?? ''
  const modal = useRef<ActionModalHandle>(null)
  const isConfirmed = useRef(false)
  useImperativeHandle(ref, () => modal.current!)

  function confirm() {
    isConfirmed.current = true
    modal.current?.dismiss()
  }
  function handleDismiss() {
    if (!isConfirmed.current) return
    isConfirmed.current = false
    router.push({ pathname: '/language_onboarding', params: { language, source: 'plan_reset' } })
  }
  return (
    <ActionModal
      ref={modal}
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
