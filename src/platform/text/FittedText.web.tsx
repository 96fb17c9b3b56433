import { type ComponentProps, type ComponentRef, useImperativeHandle, useLayoutEffect, useRef } from 'react'
import { StyleSheet, Text } from 'react-native'

/** Text that shrinks until it fits its lines and no word is broken. Browsers can't do that by themselves. */
export function FittedText({ ref, minimumFontScale = 0.4, ...props }: ComponentProps<typeof Text>) {
  const text = useRef<ComponentRef<typeof Text>>(null)
  useImperativeHandle(ref, () => text.current!)
  const { fontSize = 16, lineHeight } = StyleSheet.flatten(props.style) ?? {}
  useLayoutEffect(() => {
    const element = text.current as unknown as HTMLElement
    const shrink = () => shrinkToFit(element, { fontSize, lineHeight, minimumFontScale })
    const observer = new ResizeObserver(shrink)
    observer.observe(element)
    // The text itself is only as wide as its letters, so observe its container to notice more room.
    if (element.parentElement) observer.observe(element.parentElement)
    document.fonts.addEventListener('loadingdone', shrink)
    shrink()
    return () => {
      observer.disconnect()
      document.fonts.removeEventListener('loadingdone', shrink)
    }
  })
  return <Text {...props} ref={text} style={[props.numberOfLines === 1 && styles.line, props.style]} />
}

type FontOptions = { fontSize: number; lineHeight: number | undefined; minimumFontScale: number }

/** Sets the largest font size at which the text fits. If none does, the text is cut off as usual. */
function shrinkToFit(element: HTMLElement, { fontSize, lineHeight, minimumFontScale }: FontOptions) {
  element.style.overflowWrap = 'normal'
  // While the overflow is hidden, a text that is too wide by a fraction of a pixel ends in "…" or loses the edge of a
  // letter.
  element.style.overflow = 'visible'
  for (let percent = 100; percent >= minimumFontScale * 100; percent -= 5) {
    const scale = percent / 100
    element.style.fontSize = `${fontSize * scale}px`
    if (lineHeight !== undefined) element.style.lineHeight = `${lineHeight * scale}px`
    // Use sizes in the layout: `getBoundingClientRect` returns 0 while a card scales up from 0. The added pixel allows
    // for differences in rounding.
    const fitsWidth = element.scrollWidth <= element.clientWidth + 1
    // Letters can be higher than a tight line. Only another line is too much.
    const fitsHeight = element.scrollHeight <= element.clientHeight + fontSize / 2
    if (fitsWidth && fitsHeight) return
  }
  element.style.overflowWrap = ''
  element.style.overflow = ''
}

// By default, a line that is not cut does not shrink to make room for the elements beside it.
const styles = StyleSheet.create({ line: { minWidth: 0, minHeight: 0 } })
