const FADE = { duration: 130, fill: 'forwards' } as const
const SLIDE = { duration: 300, easing: 'cubic-bezier(0.5, 0, 0.8, 0.4)' }
/** The next screen has come up by then. */
const COVERED_MS = 400

const pictured = new WeakSet<HTMLElement>()

/**
 * The router takes a screen away in a single frame. If that one has slid up, a picture of it stays in its place: until the
 * next screen covers it or, where none comes, while it slides down.
 */
export function leavePicture(content: HTMLElement) {
  const screen = findScreen(content)
  // A stack within a screen goes with it.
  if (!screen || pictured.has(screen) || isMotionReduced()) return
  pictured.add(screen)
  const picture = takePicture(screen, (copy) => screen.after(copy))
  queueMicrotask(() => {
    if (picture.nextElementSibling) return setTimeout(() => picture.remove(), COVERED_MS)
    const slide = picture.animate({ transform: 'translateY(100%)' }, { ...SLIDE, fill: 'forwards' })
    slide.onfinish = () => picture.remove()
  })
}

/** A picture of this screen fades to its ground, and then into the screen that takes its place: never two tutors. */
export function fadePicture(screen: HTMLElement) {
  if (isMotionReduced()) return
  const picture = takePicture(screen, (copy) => document.body.append(copy))
  Object.assign(picture.style, { position: 'fixed', inset: '0' })
  for (const part of picture.children) part.animate({ opacity: 0 }, FADE)
  picture.animate({ opacity: 0 }, { ...FADE, delay: FADE.duration }).onfinish = () => picture.remove()
}

const isMotionReduced = () => matchMedia('(prefers-reduced-motion: reduce)').matches

function takePicture(screen: HTMLElement, place: (picture: HTMLElement) => void) {
  const picture = screen.cloneNode(true) as HTMLElement
  picture.inert = true
  picture.ariaHidden = 'true'
  place(picture)
  copyWhatIsDrawn(screen, picture)
  // Copied animations would begin anew.
  for (const animation of picture.getAnimations({ subtree: true })) {
    if (animation.effect?.getComputedTiming().endTime === Number.POSITIVE_INFINITY) animation.pause()
    else animation.finish()
  }
  return picture
}

/** The outermost element of a screen that has slid up over another one. */
function findScreen(content: HTMLElement) {
  let hasSlid = false
  for (let element: HTMLElement | null = content; element; element = element.parentElement) {
    hasSlid ||= getComputedStyle(element).animationName !== 'none'
    if (element.previousElementSibling) return hasSlid ? element : undefined
  }
}

function copyWhatIsDrawn(screen: HTMLElement, picture: HTMLElement) {
  const copies = picture.querySelectorAll('*')
  screen.querySelectorAll('*').forEach((element, index) => {
    const copy = copies[index]!
    if (element.scrollTop) copy.scrollTop = element.scrollTop
    if (element.scrollLeft) copy.scrollLeft = element.scrollLeft
    if (element instanceof HTMLCanvasElement && element.width && element.height) {
      ;(copy as HTMLCanvasElement).getContext('2d')?.drawImage(element, 0, 0)
    }
  })
}
