import { useEffect, useRef, useState } from 'react'
import { cancelAnimation, type SharedValue, useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { useBrimoCoreStore } from '@/voice/tutor/useBrimoCoreStore'
import { BRIMO_HAND_OVER_SPRING } from '../../tutor/pillConstants'
import { BRIMO_HOME_Y_ARTBOARD_OFFSET } from '../../tutor/teleportGeometry'

const SETTLE_LIVE_CORE_MS = 400
const LAST_PAUSE_MS = 50

export type CloseOptions = {
  /** Shows the animated character for a moment before it moves. */
  settleLiveCoreFirst?: boolean
  /** Moves the animated character instead of the pills. */
  slideLiveCore?: boolean
}

/** `hasMoved` is false if the character did not move to its position on the home. */
export type CloseDone = (result: { hasMoved: boolean }) => void

/** What represents the tutor while it moves to the home. */
export type CloseFace = 'none' | 'coreFromHeader' | 'core' | 'pills'

type StartOptions = CloseOptions & { isInHeader: boolean; done: CloseDone }

type Options = {
  active: boolean
  coverScale: number
  /**
   * Changes from 0 to 1 while the character moves from the middle of the stage to the home. Without it, the character
   * cannot do that.
   */
  bodyOffsetY?: SharedValue<number>
}

/** Moves the character to its position on the home when a conversation ends. */
export function useCloseHandoff({ active, coverScale, bodyOffsetY }: Options) {
  const [closing, setClosing] = useState(false)
  const [face, setFace] = useState<CloseFace>('none')
  const endY = useSharedValue(0)
  const delay = useSharedValue(0)
  const pendingDone = useRef<CloseDone | null>(null)
  /** Keeps the character folded into pills while it moves, because the home also starts with the pills. */
  const setFoldedIntoPills = useBrimoCoreStore((store) => store.setTransitioning)

  /** Like `setTimeout`, but in step with the animations. If the wait is interrupted, `next` is never called. */
  function after(ms: number, next: () => void) {
    delay.set(0)
    delay.set(withTiming(1, { duration: ms }, (finished) => finished && scheduleOnRN(next)))
  }

  function finish() {
    const done = pendingDone.current
    pendingDone.current = null
    done?.({ hasMoved: true })
  }

  // If the component unmounts while the character is moving, let the character leave the shape of the pills.
  // Otherwise, the next character would start in that shape and stay in it.
  useEffect(
    () => () => {
      if (pendingDone.current) setFoldedIntoPills(false)
    },
    [setFoldedIntoPills],
  )

  function start({ isInHeader, done, ...options }: StartOptions) {
    setClosing(true)
    if (isInHeader) {
      // While `closing` is true, `useHeaderMorph` moves the character down from the header.
      pendingDone.current = done
      setFoldedIntoPills(true)
      endY.set(BRIMO_HOME_Y_ARTBOARD_OFFSET * coverScale)
      setFace('coreFromHeader')
    } else if (bodyOffsetY) {
      pendingDone.current = done
      const slide = () => slideBody(bodyOffsetY, options.slideLiveCore ?? false)
      if (!options.settleLiveCoreFirst) return slide()
      setFace('core')
      after(SETTLE_LIVE_CORE_MS, slide)
    } else {
      done({ hasMoved: false })
    }
  }

  function slideBody(offset: SharedValue<number>, isLiveCore: boolean) {
    setFace(isLiveCore ? 'core' : 'pills')
    setFoldedIntoPills(true)
    const handleArrival = () => {
      // If the animated character is visible, `useReturnHome` unfolds it when the home shows its own.
      if (!isLiveCore) setFoldedIntoPills(false)
      after(LAST_PAUSE_MS, finish)
    }
    offset.set(withSpring(1, BRIMO_HAND_OVER_SPRING, (finished) => finished && scheduleOnRN(handleArrival)))
  }

  /** Called when the character has moved down from the header to its position on the home. */
  function onDescended() {
    // Ignore later calls: the home already shows its own character then.
    if (face !== 'coreFromHeader' || !pendingDone.current) return
    after(LAST_PAUSE_MS, finish)
  }

  useEffect(() => {
    if (active) return
    setClosing(false)
    setFace('none')
    endY.set(0)
    if (bodyOffsetY) {
      cancelAnimation(bodyOffsetY)
      bodyOffsetY.set(0)
    }
  }, [active, endY, bodyOffsetY])

  return { closing, face, endY, start, onDescended }
}
