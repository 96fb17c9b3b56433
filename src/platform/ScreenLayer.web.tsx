import { useIsFocused, useNavigation } from 'expo-router'
import { type ComponentRef, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react'
import { View } from 'react-native'
import { arriveAt } from './focusReturn'
import { outOfReach } from './outOfReach'
import { leavePicture } from './screenPicture'

/** The second of two quick taps on "back" must not press what lies there on the screen beneath. */
const WAKING_MS = 350

/** A browser still draws a screen under another one: neither the Tab key nor a screen reader may reach it there. */
export function ScreenLayer({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused()
  const navigation = useNavigation()
  // What comes over another screen is still sliding up.
  const [isAwake, setAwake] = useState(() => navigation.getState()?.index === 0)
  const content = useRef<ComponentRef<typeof View>>(null)
  const isShown = useRef(isFocused)
  useEffect(() => {
    isShown.current = isFocused
    function settle() {
      setAwake(isFocused)
      if (isFocused) arriveAt(content.current as unknown as HTMLElement)
    }
    const timer = setTimeout(settle, isFocused ? WAKING_MS : 0)
    return () => clearTimeout(timer)
  }, [isFocused])
  useLayoutEffect(() => {
    const element = content.current as unknown as HTMLElement
    return () => {
      // When several screens go at once, only the uppermost was seen.
      if (isShown.current) leavePicture(element)
    }
  }, [])
  return (
    <View ref={content} {...outOfReach(!isFocused || !isAwake)} style={{ flex: 1 }}>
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
