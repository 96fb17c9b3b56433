import { type RefObject, useEffect } from 'react'
import { BottomSheet, type BottomSheetHandle } from '@/design/BottomSheet'
import type { WordInfoArgs } from '../WordInfoProvider'
import { WordInfoContent } from './WordInfoContent'
import { WordInfoHeader } from './WordInfoHeader'

type Props = {
  sheet: RefObject<BottomSheetHandle | null>
  args?: WordInfoArgs
  onClose: () => void
  onDismiss: () => void
}

/** Opens by itself when it gets a word. */
export function WordInfoSheet({ sheet, args, onClose, onDismiss }: Props) {
  useEffect(() => {
    if (args) void sheet.current?.present()
  }, [args, sheet])
  return (
    <BottomSheet
      ref={sheet}
      maxHeightRatio={0.85}
      header={args && <WordInfoHeader args={args} onClose={onClose} />}
      onDismiss={onDismiss}
    >
      {args && <WordInfoContent key={`${args.word}\n${args.context}`} args={args} />}
    </BottomSheet>
  )
}
