/*
 * Shares one sheet among all components below the provider. open stores the word and mounts the
 * sheet, and dismiss asks the sheet to close through its ref. The sheet's onDismiss then
 * interrupts playback and clears the word.
 */
import { createContext, type ReactNode, use, useRef, useState } from 'react'
import { useAuth } from '@/core/account/useAuth'
import type { Voice } from '@/core/constants'
import { lazyScreen } from '@/core/lazyScreen'
import type { BottomSheetHandle } from '@/design/sheet/BottomSheet'
import { interruptPlayback } from '@/voice/playback/audioPlayback'
import type { WordInfoArgs } from './word-info/WordInfoArgs'

type WordInfo = {
  open: (args: WordInfoArgs) => void
  dismiss: () => void
}

const WordInfoSheet = lazyScreen(async () => (await import('./word-info/WordInfoSheet')).WordInfoSheet)

const WordInfoContext = createContext<WordInfo | null>(null)

/** Lets all components inside open a sheet that explains a word. */
export function WordInfoProvider({ children }: { children: ReactNode }) {
  const [args, setArgs] = useState<WordInfoArgs>()
  const sheet = useRef<BottomSheetHandle>(null)

  // Never returns to false, so the sheet stays mounted between words and has to accept undefined
  // args.
  const [wasOpened, setWasOpened] = useState(false)
  // Created once, so the context value stays the same and a new word doesn't rerender the
  // consumers. Its functions may therefore use only things that don't change between renders, such
  // as the setters and the ref.
  const [info] = useState<WordInfo>(() => ({
    open(word) {
      setWasOpened(true)
      setArgs(word)
    },
    // Does nothing before the first open, when the ref is still null.
    dismiss: () => void sheet.current?.dismiss(),
  }))
  return (
    <WordInfoContext value={info}>
      {children}
      {wasOpened && (
        <WordInfoSheet
          ref={sheet}
          args={args}
          onClose={info.dismiss}
          onDismiss={() => {
            interruptPlayback()
            setArgs(undefined)
          }}
        />
      )}
    </WordInfoContext>
  )
}

export function useWordInfo() {
  const info = use(WordInfoContext)
  if (!info) throw new Error('useWordInfo must be used within a WordInfoProvider')
  return info
}

/**
 * Returns the callback for taps on words. Returns undefined without a signed-in learner, or if a parameter is missing.
 */
export function useWordInfoPress(language?: string, voice?: Voice) {
  // Throws outside a provider, even if the checks below would return undefined.
  const { open } = useWordInfo()
  const { user } = useAuth()
  if (!user || !language || !voice) return undefined
  return (word: string, context: string) => open({ word, language, voice, context })
}
