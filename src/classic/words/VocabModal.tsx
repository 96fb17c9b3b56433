/*
 * Connects the store's `tapped` word to a sheet that is opened by a method call: setting a word
 * presents the sheet, and `onDismiss` stops the audio and clears the word.
 */
import { useEffect, useRef } from 'react'
import { interruptPlayback } from '@/voice/playback/audioPlayback'
import { Sheet, type SheetHandle } from '../controls/Sheet'
import { useVocabModal } from './useVocabModal'
import { VocabModalContent } from './VocabModalContent'

/** A sheet that explains the word that the learner has tapped in a text. */
export function VocabModal() {
  const { tapped, close } = useVocabModal()
  const sheet = useRef<SheetHandle>(null)
  useEffect(() => {
    if (tapped) sheet.current?.present()
  }, [tapped])
  // The key joins word and context, so the same word tapped in another sentence mounts fresh
  // content.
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
