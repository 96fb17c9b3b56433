import type GorhomSheet from '@gorhom/bottom-sheet'
import { type ComponentRef, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react'
import { Easing, useSharedValue } from 'react-native-reanimated'
import { useLatestRef } from '../useLatestRef'

export type SheetHandle = {
  /** Slides the sheet up. */
  present: () => Promise<void>
  /** Slides the sheet down. Resolves when the sheet has closed. */
  dismiss: () => Promise<void>
}

/**
 * Closing animation. Callers wait for its end, and the library's own spring still runs long after the sheet is out of
 * sight.
 */
const DEPARTURE = { duration: 280, easing: Easing.out(Easing.cubic) }

/**
 * Counts how often sheets have opened. The number is the `key` of an open sheet, so that each opening mounts it
 * again.
 */
let visits = 0
const nextVisit = () => ++visits

type Phase = 'gone' | 'measuring' | 'shown' | 'leaving'

/**
 * Opens and closes a sheet. `onPutAway` is called as soon as the learner starts to close the sheet, by dragging it
 * down or by tapping beside it.
 */
export function useSheetPresence(
  ref: Ref<SheetHandle> | undefined,
  onDismiss: (() => void) | undefined,
  onPutAway?: () => void,
) {
  const sheet = useRef<ComponentRef<typeof GorhomSheet>>(null)
  const phase = useRef<Phase>('gone')
  const wantedAgain = useRef(false)
  /** Position of the sheet: -1 is below the window, 0 is fully open. */
  const place = useSharedValue(-1)
  const [visit, setVisit] = useState<number>()
  const currentVisit = useRef<number>(undefined)
  const [arrival] = useState(createGate)
  const [departure] = useState(createGate)
  // The sheet keeps the callbacks that it had when its animation began. The ref makes sure that the latest
  // `onDismiss` is called.
  const reportDismissal = useLatestRef(onDismiss)

  function come() {
    phase.current = 'measuring'
    place.set(-1)
    currentVisit.current = nextVisit()
    setVisit(currentVisit.current)
  }

  function gone() {
    phase.current = 'gone'
    currentVisit.current = undefined
    setVisit(undefined)
    reportDismissal.current?.()
    departure.open()
    if (wantedAgain.current) come()
    else arrival.open()
    wantedAgain.current = false
  }

  function leaving() {
    phase.current = 'leaving'
    wantedAgain.current = false
  }

  function close() {
    // The library can't close a sheet that has not started to open: it would open anyway. So remove it immediately.
    if (place.get() === -1) return gone()
    leaving()
    sheet.current?.close(DEPARTURE)
  }

  useImperativeHandle(ref, () => ({
    async present() {
      if (phase.current === 'shown') return
      if (phase.current === 'gone') come()
      if (phase.current === 'leaving') wantedAgain.current = true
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

  /** A sheet can still send events after it has been removed. Ignore them. */
  const isOver = () => visit !== currentVisit.current

  return {
    /** Number of the current opening. Undefined while the sheet is closed. */
    visit,
    close,
    sheetProps: {
      ref: sheet,
      animatedIndex: place,
      onAnimate(_from: number, to: number) {
        if (isOver()) return
        if (to >= 0) phase.current = 'shown'
        else if (phase.current !== 'leaving') {
          leaving()
          onPutAway?.()
        }
      },
      onChange(index: number) {
        if (index >= 0 && !isOver()) arrival.open()
      },
      onClose() {
        if (!isOver()) gone()
      },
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
