const FADE = { duration: 130, fill: 'forwards' } as const
const SLIDE = { duration: 300, easing: 'cubic-bezier(0.5, 0, 0.8, 0.4)' }
/** After this time, in ms, the next screen covers the copy. */
const COVERED_MS = 400

const copiedScreens = new WeakSet<HTMLElement>()

/**
 * The router removes a screen within one frame. If that screen had slid up, this shows a copy of it: until the next
 * screen covers it or, if there is none, while the copy slides down.
 */
export function slideOutCopy(content: HTMLElement) {
  const screen = findScreen(content)
  // A screen can contain a stack with screens of its own. They close together, and need only one copy.
  if (!screen || copiedScreens.has(screen) || isMotionReduced()) return
  copiedScreens.add(screen)
  const screenCopy = copyScreen(screen, (copy) => screen.after(copy))
  queueMicrotask(() => {
    if (screenCopy.nextElementSibling) return setTimeout(() => screenCopy.remove(), COVERED_MS)
    const slide = screenCopy.animate({ transform: 'translateY(100%)' }, { ...SLIDE, fill: 'forwards' })
    slide.onfinish = () => screenCopy.remove()
  })
}

/**
 * Shows a copy of a screen that is being replaced. First its content fades out, then its background. So the tutors of
 * both screens are never visible together.
 */
export function fadeOutCopy(screen: HTMLElement) {
  if (isMotionReduced()) return
  const screenCopy = copyScreen(screen, (copy) => document.body.append(copy))
  Object.assign(screenCopy.style, { position: 'fixed', inset: '0' })
  for (const part of screenCopy.children) part.animate({ opacity: 0 }, FADE)
  screenCopy.animate({ opacity: 0 }, { ...FADE, delay: FADE.duration }).onfinish = () => screenCopy.remove()
}

const isMotionReduced = () => matchMedia('(prefers-reduced-motion: reduce)').matches

function copyScreen(screen: HTMLElement, insert: (screenCopy: HTMLElement) => void) {
  const screenCopy = screen.cloneNode(true) as HTMLElement
  screenCopy.inert = true
  screenCopy.ariaHidden = 'true'
  insert(screenCopy)
  copyScrollAndCanvases(screen, screenCopy)
  // Copied animations start from the beginning, so skip to their end. Endless ones have no end, so pause them.
  for (const animation of screenCopy.getAnimations({ subtree: true })) {
    if (animation.effect?.getComputedTiming().endTime === Number.POSITIVE_INFINITY) animation.pause()
    else animation.finish()
  }
  return screenCopy
}

/** Returns the outermost element of the screen, if the screen has slid up over another one. */
function findScreen(content: HTMLElement) {
  let hasSlid = false
  for (let element: HTMLElement | null = content; element; element = element.parentElement) {
    hasSlid ||= getComputedStyle(element).animationName !== 'none'
    if (element.previousElementSibling) return hasSlid ? element : undefined
  }
}

function copyScrollAndCanvases(screen: HTMLElement, screenCopy: HTMLElement) {
  const copies = screenCopy.querySelectorAll('*')
  screen.querySelectorAll('*').forEach((element, index) => {
    const copy = copies[index]!
    if (element.scrollTop) copy.scrollTop = element.scrollTop
    if (element.scrollLeft) copy.scrollLeft = element.scrollLeft
    if (element instanceof HTMLCanvasElement && element.width && element.height) {
      ;(copy as HTMLCanvasElement).getContext('2d')?.drawImage(element, 0, 0)
    }
  })
}
