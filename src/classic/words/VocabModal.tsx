import { useEffect, useRef } from 'react'
import { interruptPlayback } from '@/voice/audioPlayback'
import { Sheet, type SheetHandle } from '../controls/Sheet'
import { useVocabModal } from './useVocabModal'
import { VocabModalContent } from './VocabModalContent'

/** Explains the word that was tapped last. */
export function VocabModal() {
  const { tapped, close } = useVocabModal()
  const sheet = useRef<SheetHandle>(null)
  useEffect(() => {
    if (tapped) sheet.current?.present()
  }, [tapped])
  return (
    <Sheet
      ref={sheet}
      label={tapped?.word ?? ''}
      onDismiss={() => {
        interruptPlayback()
        close()
      }}
    >
      {tapped && (
        <VocabModalContent
          key={`${tapped.word}\n${tapped.context}`}
          {...tapped}
          onClose={() => sheet.current?.dismiss()}
        />
      )}
    </Sheet>
  )
}
