import { useIsFocused } from 'expo-router'
import { type ComponentRef, type ReactNode, useEffect, useLayoutEffect, useRef } from 'react'
import { View } from 'react-native'
import { arriveAt } from './focusReturn'
import { outOfReach } from './outOfReach'
import { leavePicture } from './screenPicture'

/** A browser still draws a screen under another one: neither the Tab key nor a screen reader may reach it there. */
export function ScreenLayer({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused()
  const content = useRef<ComponentRef<typeof View>>(null)
  const isShown = useRef(isFocused)
  useEffect(() => {
    isShown.current = isFocused
    // What had the focus here before takes it back first.
    if (isFocused) queueMicrotask(() => arriveAt(content.current as unknown as HTMLElement))
  }, [isFocused])
  useLayoutEffect(() => {
    const element = content.current as unknown as HTMLElement
    return () => {
      // When several screens go at once, only the uppermost was seen.
      if (isShown.current) leavePicture(element)
    }
  }, [])
  return (
    <View ref={content} {...outOfReach(!isFocused)} style={{ flex: 1 }}>
      {children}
    </View>
  )
}

/** Whoever comes back to a screen would see it come in again: a browser repeats what an element still has to its name. */
function forgetEntrance({ target }: AnimationEvent) {
  if (!(target instanceof HTMLElement)) return
  const { style } = target
  // What a style names is written back with the next render, and would play again then.
  const isStyled = style.animationName.startsWith('REA-CSS')
  if (!isStyled) style.animationName = ''
}

if (typeof document !== 'undefined') document.addEventListener('animationend', forgetEntrance)
