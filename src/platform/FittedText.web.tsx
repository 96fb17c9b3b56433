import { type ComponentProps, type ComponentRef, useLayoutEffect, useRef } from 'react'
import { StyleSheet, Text } from 'react-native'

const SMALLEST = 0.4

/** A text that grows smaller until it fits its lines, and no word has to be broken. Browsers can't do that by themselves. */
export function FittedText(props: ComponentProps<typeof Text>) {
  const text = useRef<ComponentRef<typeof Text>>(null)
  const { fontSize = 16, lineHeight } = StyleSheet.flatten(props.style) ?? {}
  useLayoutEffect(() => {
    const element = text.current as unknown as HTMLElement
    const whole = document.createRange()
    whole.selectNodeContents(element)
    const shrink = () => {
      element.style.overflowWrap = 'normal'
      for (let scale = 1; scale >= SMALLEST; scale -= 0.05) {
        element.style.fontSize = `${fontSize * scale}px`
        if (typeof lineHeight === 'number') element.style.lineHeight = `${lineHeight * scale}px`
        if (
          whole.getBoundingClientRect().width <= element.getBoundingClientRect().width + 1 &&
          // A tight line is lower than its letters; only a further line counts.
          element.scrollHeight <= element.clientHeight + fontSize / 2
        )
          return
      }
      element.style.overflowWrap = ''
    }
    const observer = new ResizeObserver(shrink)
    observer.observe(element)
    document.fonts.addEventListener('loadingdone', shrink)
    shrink()
    return () => {
      observer.disconnect()
      document.fonts.removeEventListener('loadingdone', shrink)
    }
  })
  return <Text {...props} ref={text} />
}
