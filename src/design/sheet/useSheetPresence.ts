import type GorhomSheet from '@gorhom/bottom-sheet'
import { type ComponentRef, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react'
import { Easing, useSharedValue } from 'react-native-reanimated'
import { useLatestRef } from '../useLatestRef'

export type SheetHandle = {
  /** Slides the sheet up. */
  present: () => Promise<void>
  /** Slides the sheet down and settles once it is gone. */
  dismiss: () => Promise<void>
}

/** What follows a sheet waits until it is gone, and the library's own spring creeps on long after it is out of sight. */
const DEPARTURE = { duration: 280, easing: Easing.out(Easing.cubic) }

/** Each time a sheet comes it is drawn anew. */
let visits = 0
const nextVisit = () => ++visits

type Phase = 'gone' | 'measuring' | 'shown' | 'leaving'

/**
 * Whether a sheet is there, and the promises of those who wait for it to come or go. `onPutAway` is called as soon as the
 * learner drags it down or taps beside it.
 */
export function useSheetPresence(
  ref: Ref<SheetHandle> | undefined,
  onDismiss: (() => void) | undefined,
  onPutAway?: () => void,
) {
  const sheet = useRef<ComponentRef<typeof GorhomSheet>>(null)
  const phase = useRef<Phase>('gone')
  const wantedAgain = useRef(false)
  /** From -1, below the window, to 0, where it stands. */
  const place = useSharedValue(-1)
  const [visit, setVisit] = useState<number>()
  const currentVisit = useRef<number>(undefined)
  const [arrival] = useState(createGate)
  const [departure] = useState(createGate)
  // A movement ends in the handler that it began with: by then the owner may have drawn the sheet anew.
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
    // The library does not close a sheet that has yet to leave its place below the window: it would come all the same.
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

  /** A sheet that is gone may still report the last things it did. */
  const isOver = () => visit !== currentVisit.current

  return {
    /** Nothing while the sheet is gone. */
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
