import { type ComponentRef, useLayoutEffect, useRef, useState } from 'react'
import { type KeyboardAvoidingViewProps, View } from 'react-native'

/**
 * Adds padding where an open keyboard covers the view, or has moved it out of the window. Most browsers make the page
 * smaller instead, as `interactive-widget` in public/index.html requests, but Safari ignores that.
 */
export function KeyboardAvoidingView({ style, children }: KeyboardAvoidingViewProps) {
  const viewRef = useRef<ComponentRef<typeof View>>(null)
  const [hiddenTop, setHiddenTop] = useState(0)
  const [hiddenBottom, setHiddenBottom] = useState(0)
  // Not `useEffect`: the keyboard closes together with a sheet, and its events could arrive when there is no view left.
  useLayoutEffect(() => {
    const { visualViewport } = window
    if (!visualViewport) return
    function update() {
      const { scale, offsetTop, height } = visualViewport!
      const { top, bottom } = (viewRef.current as unknown as HTMLElement).getBoundingClientRect()
      const isZoomed = scale > 1 // then most of the page is outside the window, also without a keyboard
      setHiddenTop(isZoomed ? 0 : Math.max(0, Math.round(offsetTop - top)))
      setHiddenBottom(isZoomed ? 0 : Math.max(0, Math.round(bottom - offsetTop - height)))
    }
    update()
    const events = ['resize', 'scroll']
    for (const event of events) visualViewport.addEventListener(event, update)
    return () => {
      for (const event of events) visualViewport.removeEventListener(event, update)
    }
  }, [])
  return (
    <View
      ref={viewRef}
      style={[style, hiddenTop > 0 && { paddingTop: hiddenTop }, hiddenBottom > 0 && { paddingBottom: hiddenBottom }]}
    >
      {children}
    </View>
  )
}
