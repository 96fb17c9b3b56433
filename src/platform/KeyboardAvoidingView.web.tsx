import { type ComponentRef, useEffect, useRef, useState } from 'react'
import { type KeyboardAvoidingViewProps, View } from 'react-native'

/**
 * Adds padding where an open keyboard covers the view, or has moved it out of the window. Most browsers make the page
 * smaller instead, as `interactive-widget` in public/index.html requests, but Safari ignores that.
 */
export function KeyboardAvoidingView({ style, children }: KeyboardAvoidingViewProps) {
  const viewRef = useRef<ComponentRef<typeof View>>(null)
  const [hiddenTop, setHiddenTop] = useState(0)
  const [hiddenBottom, setHiddenBottom] = useState(0)
  useEffect(() => {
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
    const controller = new AbortController()
    for (const event of ['resize', 'scroll']) visualViewport.addEventListener(event, update, controller)
    return () => controller.abort()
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
