/*
 * Offers help during a conversation through two sheets. The parent opens the first one through the
 * ref; "repeat" then goes straight to the conversation, while the other choice opens the
 * explanation sheet, which gets the same conversation.
 */
import { type Ref, useImperativeHandle, useRef } from 'react'
import { ExplainSheet, type ExplainSheetHandle } from '@/conversations/ExplainSheet'
import { HelpSheetInner } from '@/conversations/HelpSheetInner'
import { buildHelpOptions } from '@/conversations/helpOptions'
import { useLocalization } from '@/core/texts/useLocalization'
import type { BottomSheetHandle } from '@/design/BottomSheet'
import type { ConversationApi } from '@/voice/ConversationApi'
import { useLiveTranscriptStore } from '@/voice/useLiveTranscriptStore'

export interface ConversationHelpHandle {
  open: () => void
  /**
   * Closes both sheets, because the explanation may be open as well as the options.
   */
  dismiss: () => void
}

/** For a learner who is stuck: the tutor says it again, or explains it. */
export function ConversationHelp({ ref, conv }: { ref: Ref<ConversationHelpHandle>; conv: ConversationApi }) {
  const { t } = useLocalization()
  const help = useRef<BottomSheetHandle>(null)
  const explanation = useRef<ExplainSheetHandle>(null)
  // With no tutor message in the transcript there is nothing to repeat or explain, so both options
  // stay disabled. A learner's message alone doesn't enable them.
  const tutorHasSpoken = useLiveTranscriptStore(({ messages }) => messages.some(({ role }) => role === 'brimo'))
  useImperativeHandle(ref, () => ({
    open: () => void help.current?.present(),
    dismiss() {
      void help.current?.dismiss()
      void explanation.current?.dismiss()
    },
  }))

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
