import { type ComponentProps, useEffect, useRef } from 'react'
import { View } from 'react-native'
import { focusNewScreen } from './focusReturn'
import type { DrawnView } from './viewCapture'

/** A view that appears over a screen, but is not a screen itself. It moves the keyboard focus into itself. */
export function AutoFocusView(props: ComponentProps<typeof View>) {
  const area = useRef<DrawnView>(null)
  useEffect(() => focusNewScreen(area.current as unknown as HTMLElement), [])
  return <View ref={area} {...props} />
}
