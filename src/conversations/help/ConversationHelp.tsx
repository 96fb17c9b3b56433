import { type Ref, useEffect, useImperativeHandle, useRef } from 'react'
import { useLocalization } from '@/core/texts/useLocalization'
import type { BottomSheetHandle } from '@/design/BottomSheet'
import type { ConversationApi } from '@/voice/ConversationApi'
import { isConnected } from '@/voice/conversationPhase'
import { useLiveTranscriptStore } from '@/voice/useLiveTranscriptStore'
import { ExplainSheet, type ExplainSheetHandle } from './ExplainSheet'
import { HelpSheetInner } from './HelpSheetInner'
import { buildHelpOptions, type HelpKey } from './helpOptions'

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

  const actions = {
    repeat: conv.requestRepeat,
    explain: () => explainSheetRef.current?.open(),
    hint: () => onHint?.(),
  }
  const canAskTutor = tutorHasSpoken && isConnected(conv.status)
  const keys: HelpKey[] = onHint ? ['repeat', 'explain', 'hint'] : ['repeat', 'explain']
  const options = buildHelpOptions(t, keys).map((option) => ({
    ...option,
    disabled: option.key !== 'hint' && !canAskTutor, // hints come from the server, without the tutor
  }))
  return (
    <>
      <HelpSheetInner ref={helpSheetRef} options={options} onPickHelp={(key) => actions[key]()} />
      <ExplainSheet ref={explainSheetRef} conv={conv} />
    </>
  )
}
