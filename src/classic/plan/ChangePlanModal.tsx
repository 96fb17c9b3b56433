import { useRouter } from 'expo-router'
import type { RefObject } from 'react'
import { useUserActiveLanguage } from '@/core/stores/useUserLanguagesStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { useOneAtATime } from '@/design/useOneAtATime'
import { ActionModal, type ActionModalHandle } from '../controls/ActionModal'
import { StyledText } from '../controls/StyledText'

/** Asks the learner to confirm a new plan. After the sheet has closed, the questionnaire for the new plan opens. */
export function ChangePlanModal({ ref }: { ref: RefObject<ActionModalHandle | null> }) {
  const { t, getLanguageInSentence } = useLocalization()
  const router = useRouter()
  const language = useUserActiveLanguage()?.language ?? ''
  const openQuestionnaire = useOneAtATime(async () => {
    await ref.current?.dismiss()
    router.push({ pathname: '/language_onboarding', params: { language, source: 'plan_reset' } })
  })
  return (
    <ActionModal
      ref={ref}
      cancel
      title={`🔄 ${t('plan.change.title')}`}
      actionText={t('plan.change.confirm')}
      actionFunction={() => void openQuestionnaire()}
    >
      <StyledText style={{ textAlign: 'center' }}>
        {t('plan.change.message', { language: getLanguageInSentence(language) })}
      </StyledText>
    </ActionModal>
  )
}
