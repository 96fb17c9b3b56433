/*
 * Turns a conversation into two menu entries: repeating is passed straight to `conv`, while
 * explaining opens a modal built from the session's language and voice.
 */
import { useLocalization } from '@/core/texts/useLocalization'
import { useSafeModal } from '../controls/useSafeModal'
import type { HelpMenuAction } from './HelpMenu'
import { ResponseExplanation } from './ResponseExplanation'
import type { ClassicConversation } from './useClassicConversation'

/** The help options of every conversation: repeat the tutor's answer more slowly, or explain it. */
export function useHelpActions(conversation: ClassicConversation): HelpMenuAction[] {
  const { t } = useLocalization()
  const { conv, session } = conversation
  const { showSafeModal } = useSafeModal()

  function explain() {
    // The entry is listed even without a session, but pressing it then does nothing, because the
    // modal needs the session's language and voice.
    if (!session) return
    const { language, voice } = session
    showSafeModal((close) => <ResponseExplanation conv={conv} language={language} voice={voice} closeModal={close} />, {
      label: t('speak.conversation.help.explanation'),
    })
  }

  return [
    { id: 'repeat', icon: 'refresh', label: t('speak.conversation.help.repeat'), onPress: conv.requestRepeat },
    { id: 'explain', icon: 'book-outline', label: t('speak.conversation.help.explain'), onPress: explain },
  ]
}
