import type GorhomSheet from '@gorhom/bottom-sheet'
import { type ComponentRef, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react'
import { Easing, useSharedValue } from 'react-native-reanimated'
import { useScreenChange } from '@/platform/screens/useScreenChange'
import { useLatestRef } from '../../core/useLatestRef'

export type SheetHandle = {
  /** Slides the sheet up. */
  present: () => void
  /** Slides the sheet down. Resolves when the sheet has closed. */
  dismiss: () => Promise<void>
}

/**
 * Closing animation. Callers wait for its end, and the library's own spring still runs long after the sheet is out of
 * sight.
 */
export const CLOSE_ANIMATION = { duration: 280, easing: Easing.out(Easing.cubic) }

/**
 * Counts how often sheets have opened. The number is the `key` of an open sheet, so that each opening mounts it
 * again.
 */
let lastSheetKey = 0
const createSheetKey = () => ++lastSheetKey

/** "reopening": the sheet is closing, and opens again when it has closed. */
type Phase = 'closed' | 'open' | 'closing' | 'reopening'

/**
 * Opens and closes a sheet. The sheet also closes when another screen opens. `onLearnerClose` is called as soon as the
 * learner drags the sheet down or taps beside it.
 */
export function useSheetPresence(
  ref: Ref<SheetHandle> | undefined,
  onDismiss: (() => void) | undefined,
  onLearnerClose?: () => void,
) {
  const sheet = useRef<ComponentRef<typeof GorhomSheet>>(null)
  const phase = useRef<Phase>('closed')
  /** Position of the sheet: -1 is below the window, 0 is fully open. */
  const position = useSharedValue(-1)
  const [sheetKey, setSheetKey] = useState<number>()
  /** Like `sheetKey`, but changes immediately, not with the next render. */
  const currentSheetKey = useRef<number>(undefined)
  const [closedGate] = useState(createGate)
  // The sheet keeps the callbacks that it had when its animation began. The ref makes sure that the latest
  // `onDismiss` is called.
  const latestOnDismiss = useLatestRef(onDismiss)

  function openSheet() {
    phase.current = 'open'
    position.set(-1)
    currentSheetKey.current = createSheetKey()
    setSheetKey(currentSheetKey.current)
  }

  /** Closes the sheet without an animation. */
  function remove() {
    if (phase.current === 'closed') return
    phase.current = 'closed'
    currentSheetKey.current = undefined
    setSheetKey(undefined)
    latestOnDismiss.current?.()
    closedGate.open()
  }

  function close() {
    // The library can't close a sheet that has not started to open: it would open anyway.
    if (position.get() === -1) return remove()
    phase.current = 'closing'
    sheet.current?.close(CLOSE_ANIMATION)
  }

  // A sheet has a window of its own, which can hide a new screen on iPhones. In other cases, the system removes the
  // window without an event, and the app would treat the sheet as open. Do not animate this: until the animation had
  // ended, the sheet would receive Android's Back button.
  useScreenChange(sheetKey !== undefined, remove)

  useImperativeHandle(ref, () => ({
    present() {
      if (phase.current === 'closed') openSheet()
      else if (phase.current === 'closing') phase.current = 'reopening'
    },
    async dismiss() {
      if (phase.current === 'closed') return
      const whenClosed = closedGate.wait()
      close()
      return whenClosed
    },
  }))

  useEffect(() => closedGate.open, [closedGate])

  /** A sheet can still send events after it has been removed. Ignore them. */
  const isOutdated = () => sheetKey !== currentSheetKey.current

  function noteClosing() {
    if (isOutdated() || phase.current !== 'open') return
    phase.current = 'closing'
    onLearnerClose?.()
  }

  return {
    /** Number of the current opening. Undefined while the sheet is closed. */
    sheetKey,
    close,
    sheetProps: {
      ref: sheet,
      animatedIndex: position,
      onAnimate(_from: number, to: number) {
        if (to < 0) noteClosing()
      },
      onClose() {
        noteClosing() // the library calls no `onAnimate` for a sheet that was still opening
        if (isOutdated()) return
        const shouldReopen = phase.current === 'reopening'
        remove()
        if (shouldReopen) openSheet()
      },
    },
  }
}

function createGate() {
  let waiting: (() => void)[] = []
  return {
    wait: () => new Promise<void>((resolve) => waiting.push(resolve)),
    open: () => {
      const callbacks = waiting
      waiting = []
      for (const resolve of callbacks) resolve()
    },
  }
}
