/*
 * Joins header and body in one bottom sheet that the parent controls through `ref` and `args`. The
 * body is keyed by word and sentence, so another word starts it afresh.
 */
import { type RefObject, useEffect } from 'react'
import { BottomSheet, type BottomSheetHandle } from '@/design/sheet/BottomSheet'
import type { WordInfoArgs } from './WordInfoArgs'
import { WordInfoContent } from './WordInfoContent'
import { WordInfoHeader } from './WordInfoHeader'

type Props = {
  ref: RefObject<BottomSheetHandle | null>
  args?: WordInfoArgs
  onClose: () => void
  onDismiss: () => void
}

/** Explains a word. Opens as soon as `args` is set. */
export function WordInfoSheet({ ref, args, onClose, onDismiss }: Props) {
  // Presenting waits for an effect because the ref is filled only after rendering. Each new `args`
  // object presents the sheet again; clearing `args` empties it but doesn't close it.
  useEffect(() => {
    if (args) ref.current?.present()
  }, [args, ref])
  return (
    <BottomSheet
      ref={ref}
      maxHeightRatio={0.85}
      header={args && <WordInfoHeader args={args} onClose={onClose} />}
      onDismiss={onDismiss}
    >
      {args && <WordInfoContent key={`${args.word}\n${args.context}`} args={args} />}
    </BottomSheet>
  )
}
