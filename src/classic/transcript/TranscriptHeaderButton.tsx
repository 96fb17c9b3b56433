/*
 * Puts a button in the header that opens the transcript in a modal. Language and voice come from
 * the running session and are handed to the modal on the press. The messages take another path:
 * the modal reads them from the live store itself.
 */
import type { ConvoType } from '@/core/constants'
import { useLocalization } from '@/core/texts/useLocalization'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { useLiveTranscriptStore } from '@/voice/tutor/useLiveTranscriptStore'
import { scaledFontSize } from '../controls/fonts'
import { Ionicons } from '../controls/icons/Ionicons'
import { ModalContentWithTitle } from '../controls/ModalContentWithTitle'
import { useSafeModal } from '../controls/useSafeModal'
import type { ClassicConversation } from '../conversation/useClassicConversation'
import type { TranscriptProps } from './MessageProps'
import { TranscriptContent } from './TranscriptContent'

type TranscriptHeaderButtonProps = {
  conversation: ClassicConversation
  convoId: number
  mode: ConvoType
  onPress: () => void
}

/** Opens the transcript in a modal in front of the running conversation. */
export function TranscriptHeaderButton({ conversation, convoId, mode, onPress }: TranscriptHeaderButtonProps) {
  const { t } = useLocalization()
  const { session } = conversation
  const { showSafeModal } = useSafeModal()
  // Without a session there is no language or voice to pass on, so the button is left out. The
  // hooks stay above this return, because React needs the same hooks in every render.
  if (!session) return null
  const { language, voice } = session
  return (
    <PressableFeedback
      aria-label={t('speak.transcript.title')}
      hitSlop={8}
      onPress={() => {
        // The caller's handler runs before the modal opens.
        onPress()
        showSafeModal(
          (close) => <TranscriptModal convoId={convoId} mode={mode} language={language} voice={voice} close={close} />,
          { label: t('speak.transcript.title'), backdropColor: 'transparent' },
        )
      }}
    >
      <Ionicons name="receipt-outline" size={scaledFontSize(25)} />
    </PressableFeedback>
  )
}

function TranscriptModal({ close, ...props }: TranscriptProps & { close: () => void }) {
  const { t } = useLocalization()
  // Subscribes inside the modal, so messages that arrive while it is open appear too. If the
  // button passed them on, the modal would keep the list from the moment of the press.
  const messages = useLiveTranscriptStore((store) => store.messages)
  return (
    <ModalContentWithTitle
      title={t('speak.transcript.title')}
      closeModal={close}
      scrollViewHorizontalPadding={16}
      backgroundColor="rgba(247, 247, 247, 0.97)"
      autoscroll
    >
      <TranscriptContent {...props} messages={messages} />
    </ModalContentWithTitle>
  )
}
