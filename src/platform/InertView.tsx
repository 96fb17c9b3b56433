import type { ComponentPropsWithRef } from 'react'
import { View } from 'react-native'

/** A view whose content can't be reached while it is covered, neither by key nor by screen reader. */
export function InertView({ inert, ...props }: ComponentPropsWithRef<typeof View> & { inert: boolean }) {
  return (
    <View
      {...props}
      accessibilityElementsHidden={inert}
      importantForAccessibility={inert ? 'no-hide-descendants' : 'auto'}
    />
  )
}
