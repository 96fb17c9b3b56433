/*
 * Puts the header and the content for one word into a bottom sheet, which stays empty as long as
 * there are no `args`.
 */
import type { Ref } from 'react'
import { BottomSheet, type BottomSheetHandle } from '@/design/BottomSheet'
import type { WordInfoArgs } from '../WordInfoProvider'
import { WordInfoContent } from './WordInfoContent'
import { WordInfoHeader } from './WordInfoHeader'

type Props = {
  ref: Ref<BottomSheetHandle>
  args?: WordInfoArgs
  onClose: () => void
  onDismiss: () => void
}

export function WordInfoSheet({ ref, args, onClose, onDismiss }: Props) {
  // The key joins word and context, so a change of either mounts new content, and no state of the
  // previous word remains.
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
