import { type Ref, useEffect, useImperativeHandle, useRef } from 'react'
import { useLocalization } from '@/core/texts/useLocalization'
import type { BottomSheetHandle } from '@/design/sheet/BottomSheet'
import type { ConversationApi } from '@/voice/ConversationApi'
import { isConnected } from '@/voice/turns/conversationPhase'
import { useLiveTranscriptStore } from '@/voice/tutor/useLiveTranscriptStore'
import { ExplainSheet, type ExplainSheetHandle } from './ExplainSheet'
import { type HelpOption, HelpSheetInner } from './HelpSheetInner'

export type ConversationHelpHandle = {
  open: () => void
  dismiss: () => void
}

type Props = {
  ref: Ref<ConversationHelpHandle>
  conv: ConversationApi
  /** Suggests an answer. Without this function, there is no such option. */
  onHint?: () => void
}

/** Help during a conversation: the tutor repeats or explains its last message, or the app suggests an answer. */
export function ConversationHelp({ ref, conv, onHint }: Props) {
  const { t } = useLocalization()
  const helpSheetRef = useRef<BottomSheetHandle>(null)
  const explainSheetRef = useRef<ExplainSheetHandle>(null)
  const tutorHasSpoken = useLiveTranscriptStore(({ messages }) => messages.some(({ role }) => role === 'brimo'))

  const isOver = conv.status === 'IDLE'
  function dismiss() {
    void helpSheetRef.current?.dismiss()
    void explainSheetRef.current?.dismiss()
  }
  useImperativeHandle(ref, () => ({
    open() {
      // The help button is still visible for a moment after the conversation has ended.
      if (!isOver) helpSheetRef.current?.present()
    },
    dismiss,
  }))
  useEffect(() => {
    if (isOver) dismiss()
  }, [isOver])

  const canAskTutor = tutorHasSpoken && isConnected(conv.status)
  const options: HelpOption[] = [
    {
      icon: 'refresh',
      label: t('new.conversation.help.repeat'),
      disabled: !canAskTutor,
      onPick: conv.requestRepeat,
    },
    {
      icon: 'book',
      label: t('new.conversation.help.explain'),
      disabled: !canAskTutor,
      onPick: () => explainSheetRef.current?.open(),
    },
    // Hints come from the server, without the tutor.
    ...(onHint ? [{ icon: 'bulb' as const, label: t('new.conversation.help.hint'), onPick: onHint }] : []),
  ]
  return (
    <>
      <HelpSheetInner ref={helpSheetRef} options={options} />
      <ExplainSheet ref={explainSheetRef} conv={conv} />
    </>
  )
}
