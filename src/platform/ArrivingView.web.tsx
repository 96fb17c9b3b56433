import { type ComponentProps, useEffect, useRef } from 'react'
import { View } from 'react-native'
import { arriveAt } from './focusReturn'
import type { DrawnView } from './viewCapture'

/** For what comes over a screen and is no screen itself: whoever moves by key goes on in there. */
export function ArrivingView(props: ComponentProps<typeof View>) {
  const area = useRef<DrawnView>(null)
  useEffect(() => arriveAt(area.current as unknown as HTMLElement), [])
  return <View ref={area} {...props} />
}
