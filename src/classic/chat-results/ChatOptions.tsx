/*
 * Offers to delete a lesson or roleplay, in two steps that both need the learner's consent. The
 * button opens an action sheet, its delete entry opens a confirmation, and confirming there sends
 * the request under a loading overlay. The caller hears of the deletion only once the request has
 * succeeded.
 */
import { useRef } from 'react'
import { deleteLesson, deleteRoleplay } from '@/core/api/conversations'
import { CHAT_TYPES, type ChatType } from '@/core/constants'
import { captureError } from '@/core/report'
import { showError } from '@/core/stores/showError'
import { withLoadingOverlay } from '@/core/stores/useModalLoadingStore'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { showActionSheet } from '@/platform/dialogs/actionSheet'
import { ActionModal, type ActionModalHandle } from '../controls/ActionModal'
import { renderBoldText } from '../controls/boldText'
import { Ionicons } from '../controls/icons/Ionicons'

type ChatOptionsProps = {
  /**
   * Decides which delete request is sent, so it must match the kind of chat that `chatId` belongs
   * to.
   */
  mode: ChatType
  chatId: number
  /** Called after the chat has been deleted. */
  onDelete: () => void
}

export function ChatOptions({ mode, chatId, onDelete }: ChatOptionsProps) {
  const { t } = useLocalization()
  const confirmation = useRef<ActionModalHandle>(null)

  async function showOptions() {
    // The order matters: the indexes below and the check for choice 0 refer to positions in this
    // list.
    const options = [t('speak.chat.delete.title'), t('common.cancel')]
    const choice = await showActionSheet({ options, destructiveButtonIndex: 0, cancelButtonIndex: 1 })
    if (choice === 0) confirmation.current?.present()
  }
  async function deleteChat() {
    // Any mode other than roleplay is deleted as a lesson.
    const remove = mode === CHAT_TYPES.ROLEPLAY ? deleteRoleplay : deleteLesson
    try {
      // Awaited inside the `try`, so that a rejected request ends up in the `catch` below.
      await withLoadingOverlay(() => remove(chatId))
    } catch (error) {
      captureError('[deleteChat] Failed to delete chat', error, { mode, chatId })
      showError('error.network.connection')
      // Opens the confirmation again for another attempt. Returning here also keeps `onDelete`
      // from running for a chat that still exists.
      return confirmation.current?.present()
    }
    // Outside the `try`, so that an error thrown by the caller's handler is not reported as a
    // failed deletion.
    onDelete()
  }
  return (
    <>
      <PressableFeedback aria-label={t('speak.chat.delete.title')} hitSlop={8} onPress={() => void showOptions()}>
        <Ionicons name="ellipsis-vertical" size={25} />
      </PressableFeedback>
      <ActionModal
        ref={confirmation}
        cancel
        title={`❌ ${t('speak.chat.delete.title')}`}
        actionText={t('common.confirm')}
        actionFunction={() => void deleteChat()}
      >
        {renderBoldText(t('speak.chat.delete.message'), { centered: true })}
      </ActionModal>
    </>
  )
}
