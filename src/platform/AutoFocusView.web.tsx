import { useEffect, useRef } from 'react'
import { View } from 'react-native'
import type { AutoFocusViewProps } from './AutoFocusView'
import { focusNewScreen, focusNextContent } from './focusReturn'
import type { DrawnView } from './viewCapture'

/** A view that appears over a screen, but is not a screen itself. It moves the keyboard focus into itself. */
export function AutoFocusView({ alwaysTakesFocus = false, ...props }: AutoFocusViewProps) {
  const area = useRef<DrawnView>(null)
  useEffect(() => {
    const moveFocus = alwaysTakesFocus ? focusNextContent : focusNewScreen
    moveFocus(area.current as unknown as HTMLElement)
  }, [alwaysTakesFocus])
  return <View ref={area} {...props} />
}
