/*
 * Offers help during a conversation through two sheets. The owner opens the first one through the
 * ref. Picking `repeat` there sends a request to the conversation, and the other choice opens the
 * explanation sheet. When the conversation becomes idle, both sheets are dismissed.
 */
import { type Ref, useEffect, useImperativeHandle, useRef } from 'react'
import { ExplainSheet, type ExplainSheetHandle } from '@/conversations/help/ExplainSheet'
import { HelpSheetInner } from '@/conversations/help/HelpSheetInner'
import { buildHelpOptions } from '@/conversations/help/helpOptions'
import { useLocalization } from '@/core/texts/useLocalization'
import type { BottomSheetHandle } from '@/design/BottomSheet'
import type { ConversationApi } from '@/voice/ConversationApi'
import { useLiveTranscriptStore } from '@/voice/useLiveTranscriptStore'

export type ConversationHelpHandle = {
  open: () => void
}

/** For a learner who is stuck: the tutor says it again, or explains it. */
export function ConversationHelp({ ref, conv }: { ref: Ref<ConversationHelpHandle>; conv: ConversationApi }) {
  const { t } = useLocalization()
  const help = useRef<BottomSheetHandle>(null)
  const explanation = useRef<ExplainSheetHandle>(null)
  // Until the tutor has a message in the transcript there is nothing to repeat or explain, so both
  // options stay disabled.
  const tutorHasSpoken = useLiveTranscriptStore(({ messages }) => messages.some(({ role }) => role === 'brimo'))

  const isOver = conv.status === 'IDLE'
  // There is no dependency list, so the handle is renewed with each render and `open` sees the
  // current `isOver`.
  useImperativeHandle(ref, () => ({
    open() {
      // The button stays for a moment after the last word.
      if (!isOver) void help.current?.present()
    },
  }))
  // Either sheet may be open when the conversation ends, so both are told to close.
  useEffect(() => {
    if (!isOver) return
    void help.current?.dismiss()
    void explanation.current?.dismiss()
  }, [isOver])

  return (
    <>
      <HelpSheetInner
        ref={help}
        options={buildHelpOptions(t, ['repeat', 'explain']).map((option) => ({ ...option, disabled: !tutorHasSpoken }))}
        onPickHelp={(key) => (key === 'repeat' ? conv.requestRepeat() : explanation.current?.open())}
      />
      <ExplainSheet ref={explanation} conv={conv} />
    </>
  )
}
