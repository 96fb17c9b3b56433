import type GorhomSheet from '@gorhom/bottom-sheet'
import { type ComponentRef, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react'

export type SheetHandle = {
  /** Slides the sheet up. */
  present: () => Promise<void>
  /** Slides the sheet down and settles once it is gone. */
  dismiss: () => Promise<void>
}

/** Whether a sheet is there, and the promises of those who wait for it to come or go. */
export function useSheetPresence(ref: Ref<SheetHandle> | undefined, onDismiss: (() => void) | undefined) {
  const sheet = useRef<ComponentRef<typeof GorhomSheet>>(null)
  const [mounted, setMounted] = useState(false)
  const phase = useRef<'gone' | 'measuring' | 'shown'>('gone')
  const [arrival] = useState(createGate)
  const [departure] = useState(createGate)

  function gone() {
    phase.current = 'gone'
    setMounted(false)
    onDismiss?.()
    arrival.open()
    departure.open()
  }

  function close() {
    if (phase.current === 'shown') sheet.current?.close()
    // A sheet that is still being measured has no position to slide away from.
    else if (phase.current === 'measuring') gone()
  }

  useImperativeHandle(ref, () => ({
    async present() {
      if (phase.current === 'shown') return sheet.current?.snapToIndex(0)
      phase.current = 'measuring'
      setMounted(true)
      return arrival.wait()
    },
    async dismiss() {
      if (phase.current === 'gone') return
      const left = departure.wait()
      close()
      return left
    },
  }))

  useEffect(
    () => () => {
      arrival.open()
      departure.open()
    },
    [arrival, departure],
  )

  return {
    mounted,
    close,
    sheetProps: {
      ref: sheet,
      onAnimate: () => {
        phase.current = 'shown'
      },
      onChange: (index: number) => index >= 0 && arrival.open(),
      onClose: gone,
    },
  }
}

function createGate() {
  let waiting: (() => void)[] = []
  return {
    wait: () => new Promise<void>((resolve) => waiting.push(resolve)),
    open: () => {
      const leaving = waiting
      waiting = []
      for (const resolve of leaving) resolve()
    },
  }
}
