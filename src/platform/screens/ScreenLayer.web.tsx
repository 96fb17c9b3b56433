import { useIsFocused } from 'expo-router'
import { type ComponentRef, type ReactNode, useLayoutEffect, useRef } from 'react'
import { View } from 'react-native'
import { unreachableIf } from '../focus/unreachableIf'
import { slideOutCopy } from './screenCopy'

/** Keeps the Tab key and screen readers from a screen that is behind another one, because browsers still render it. */
export function ScreenLayer({ children }: { children: ReactNode }) {
  const isFocused = useIsFocused()
  const content = useRef<ComponentRef<typeof View>>(null)
  useLayoutEffect(() => {
    const element = content.current as unknown as HTMLElement
    return () => {
      // If several screens close at once, only the uppermost one was visible.
      if (!element.inert) slideOutCopy(element)
    }
  }, [])
  return (
    <View ref={content} {...unreachableIf(!isFocused)} style={{ flex: 1 }}>
      {children}
    </View>
  )
}

/**
 * Removes the name of a finished animation from its element. Otherwise, the browser repeats the animation when the
 * learner returns to the screen.
 */
function removeFinishedAnimation({ target }: AnimationEvent) {
  if (!(target instanceof HTMLElement)) return
  const { style } = target
  // Keep names that come from a style. The next render would set them again, and so repeat the animation.
  const isStyled = style.animationName.startsWith('REA-CSS')
  if (!isStyled) style.animationName = ''
}

if (typeof document !== 'undefined') document.addEventListener('animationend', removeFinishedAnimation)
