import { flagAIResponse } from '@/core/api/conversations'
import type { ConvoType } from '@/core/constants'
import { captureError } from '@/core/report'
import { useLocalization } from '@/core/texts/useLocalization'
import { showActionSheet } from '@/platform/dialogs/actionSheet'

/**
 * Returns a function that lets the learner report a message of the tutor. Undefined until the conversation is known.
 */
export function useReportMessage(conversationId?: string, mode?: ConvoType) {
  const { t } = useLocalization()
  if (!conversationId || !mode) return undefined
  return async (text: string) => {
    const options = [t('new.conversation.messageActions.report'), t('common.cancel')]
    const choice = await showActionSheet({ options, destructiveButtonIndex: 0, cancelButtonIndex: 1 })
    if (choice !== 0) return
    flagAIResponse(text, Number(conversationId), mode).catch((error) =>
      captureError('[report] failed to flag response', error),
    )
  }
}
