import { useRef, useState, type WheelEvent } from 'react'
import { useDerivedValue, useSharedValue, withSpring } from 'react-native-reanimated'
import { clamp01 } from '@/design/motion/progress'
import { useBackButton } from '@/platform/screens/useBackButton'

/** From top to bottom. */
export const PAGES = { progress: 0, home: 1, plan: 2 } as const

export const WHEEL_PAUSE_MS = 200

export const PAGE_SPRING = { duration: 350, dampingRatio: 1 }

type Props = {
  /** Disables dragging and the mouse wheel. */
  locked: boolean
  /** Closes the view that is open on the current page. Returns false if there was none. */
  closeOpenView: () => boolean
}

/**
 * State of the home's pager. `progressReveal` and `planReveal` say how much of the "My progress" page and of the "My
 * Plan" page is visible, from 0 to 1.
 */
export function useHomePager({ locked, closeOpenView }: Props) {
  const [currentPage, setCurrentPage] = useState<number>(PAGES.home)
  const position = useSharedValue<number>(PAGES.home)
  const goTo = (page: number) => {
    position.set(withSpring(page, PAGE_SPRING))
    setCurrentPage(page)
  }
  const goToHome = () => goTo(PAGES.home)

  const lastWheelAt = useRef(0)
  /** Moves by one page for each turn of the mouse wheel, however long it lasts. */
  const onWheel = ({ timeStamp, deltaX, deltaY }: WheelEvent) => {
    const isSameTurn = timeStamp - lastWheelAt.current < WHEEL_PAUSE_MS
    lastWheelAt.current = timeStamp
    const page = currentPage + Math.sign(deltaY)
    const pageExists = page >= PAGES.progress && page <= PAGES.plan
    const isSideways = Math.abs(deltaX) > Math.abs(deltaY) // a swipe on a trackpad
    if (!locked && !isSameTurn && !isSideways && pageExists) goTo(page)
  }

  useBackButton(currentPage !== PAGES.home, () => {
    if (!closeOpenView()) goToHome()
  })

  return {
    position,
    currentPage,
    /** Only the home itself. The other pages use `usePageDrag`. */
    draggable: useDerivedValue(() => !locked && currentPage === PAGES.home),
    onPageSelected: setCurrentPage,
    onWheel,
    progressReveal: useDerivedValue(() => clamp01(1 - position.get())),
    planReveal: useDerivedValue(() => clamp01(position.get() - 1)),
    goToHome,
    goToProgress: () => goTo(PAGES.progress),
    goToPlan: () => goTo(PAGES.plan),
  }
}
