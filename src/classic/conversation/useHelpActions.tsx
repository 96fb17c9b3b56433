import { useLocalization } from '@/core/texts/useLocalization'
import type { HelpMenuAction } from './HelpMenu'
import { ResponseExplanation } from './ResponseExplanation'
import type { ClassicConversation } from './useClassicConversation'

/** The help options of every conversation: repeat the tutor's answer more slowly, or explain it. */
export function useHelpActions(conversation: ClassicConversation): HelpMenuAction[] {
  const { t } = useLocalization()
  const { session, livekit, repeat, prepareExplanation, showTrackedModal } = conversation

  function explain() {
    if (!session) return
    const { language, voice } = session
    const request = prepareExplanation()
    showTrackedModal(
      (close) => (
        <ResponseExplanation {...request} language={language} voice={voice} room={livekit} closeModal={close} />
      ),
      { label: t('speak.conversation.help.explanation') },
    )
  }

  return [
    { id: 'repeat', icon: 'refresh', label: t('speak.conversation.help.repeat'), onPress: repeat },
    { id: 'explain', icon: 'book-outline', label: t('speak.conversation.help.explain'), onPress: explain },
  ]
}
