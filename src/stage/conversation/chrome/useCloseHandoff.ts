import { useEffect, useRef, useState } from 'react'
import { cancelAnimation, type SharedValue, useSharedValue, withSpring, withTiming } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { useBrimoCoreStore } from '@/voice/useBrimoCoreStore'
import { BRIMO_HAND_OVER_SPRING } from '../../tutor/pillConstants'
import { BRIMO_HOME_Y_ARTBOARD_OFFSET } from '../../tutor/teleportGeometry'

const SETTLE_LIVE_CORE_MS = 400
const LAST_PAUSE_MS = 50

export type CloseOptions = {
  /** Carry the character from the body to the place where the home shows it. */
  slideBodyToHome?: boolean
  /** Show the live core for a moment before the slide. */
  settleLiveCoreFirst?: boolean
  /** Slide the live core, not the pills. */
  slideLiveCore?: boolean
}

/** Told whether the character has been carried to the home's place; false: nothing moved. */
export type CloseDone = (animated: boolean) => void

/** What draws the character on its way home. */
export type CloseFace = 'none' | 'coreFromHeader' | 'core' | 'pills'

type Options = {
  active: boolean
  coverScale: number
  /** Where the slide of the body shows; without it the body can't be carried home. */
  bodyOffsetY?: SharedValue<number>
}

/** Gives the character back to the home when a conversation ends. */
export function useCloseHandoff({ active, coverScale, bodyOffsetY }: Options) {
  const [closing, setClosing] = useState(false)
  const [face, setFace] = useState<CloseFace>('none')
  const endY = useSharedValue(0)
  const delay = useSharedValue(0)
  const pending = useRef<CloseDone | null>(null)
  const setTransitioning = useBrimoCoreStore((store) => store.setTransitioning)

  /** Waits in step with the animations; a wait that is interrupted never ends. */
  function after(ms: number, next: () => void) {
    delay.set(0)
    delay.set(withTiming(1, { duration: ms }, (finished) => finished && scheduleOnRN(next)))
  }

  function finish() {
    const done = pending.current
    pending.current = null
    done?.(true)
  }

  /** The home's character begins as the four pills, and this one must not wake up on the way there. */
  const keepAsPills = () => setTransitioning(true)

  // A home that closes on its way, as after a failed sign-up, must not leave the next character folded.
  useEffect(
    () => () => {
      if (pending.current) setTransitioning(false)
    },
    [setTransitioning],
  )

  function start(inHeader: boolean, done: CloseDone, options: CloseOptions = {}) {
    setClosing(true)
    if (inHeader) {
      // While closing, nothing holds the character in the header: the header morph brings it down.
      pending.current = done
      keepAsPills()
      endY.set(BRIMO_HOME_Y_ARTBOARD_OFFSET * coverScale)
      setFace('coreFromHeader')
    } else if (options.slideBodyToHome && bodyOffsetY) {
      pending.current = done
      const slide = () => slideBody(bodyOffsetY, options.slideLiveCore ?? false)
      if (!options.settleLiveCoreFirst) return slide()
      setFace('core')
      after(SETTLE_LIVE_CORE_MS, slide)
    } else {
      done(false)
    }
  }

  function slideBody(offset: SharedValue<number>, live: boolean) {
    setFace(live ? 'core' : 'pills')
    keepAsPills()
    const arrived = () => {
      setTransitioning(live)
      after(LAST_PAUSE_MS, finish)
    }
    offset.set(withSpring(1, BRIMO_HAND_OVER_SPRING, (finished) => finished && scheduleOnRN(arrived)))
  }

  /** The header morph has brought the character down to the home's place. */
  function onDescended() {
    // A later report of the same place must not put the character, which is home by then, to rest again.
    if (face !== 'coreFromHeader' || !pending.current) return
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
