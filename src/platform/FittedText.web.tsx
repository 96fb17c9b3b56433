import { type ComponentProps, type ComponentRef, useImperativeHandle, useLayoutEffect, useRef } from 'react'
import { StyleSheet, Text } from 'react-native'

/** A text that grows smaller until it fits its lines, and no word has to be broken. Browsers can't do that by themselves. */
export function FittedText({ ref, minimumFontScale = 0.4, ...props }: ComponentProps<typeof Text>) {
  const text = useRef<ComponentRef<typeof Text>>(null)
  useImperativeHandle(ref, () => text.current!)
  const { fontSize = 16, lineHeight } = StyleSheet.flatten(props.style) ?? {}
  useLayoutEffect(() => {
    const element = text.current as unknown as HTMLElement
    const shrink = () => {
      element.style.overflowWrap = 'normal'
      // What fits to a part of a pixel would still end in "…", or lose the edge of a letter.
      element.style.overflow = 'visible'
      for (let percent = 100; percent >= minimumFontScale * 100; percent -= 5) {
        const scale = percent / 100
        element.style.fontSize = `${fontSize * scale}px`
        if (typeof lineHeight === 'number') element.style.lineHeight = `${lineHeight * scale}px`
        if (
          // Not the bounds on the screen: they are nothing while a card springs up from nothing.
          // Both are rounded, each in its own way.
          element.scrollWidth <= element.clientWidth + 1 &&
          // A tight line is lower than its letters; only a further line counts.
          element.scrollHeight <= element.clientHeight + fontSize / 2
        )
          return
      }
      element.style.overflowWrap = ''
      element.style.overflow = ''
    }
    const observer = new ResizeObserver(shrink)
    observer.observe(element)
    // A text that has shrunk is as wide as its letters: only what it stands in tells of more room.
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

// Otherwise only a text that is cut gives way to what is beside it.
const styles = StyleSheet.create({ line: { minWidth: 0, minHeight: 0 } })
