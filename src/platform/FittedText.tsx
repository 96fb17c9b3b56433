import type { ComponentProps } from 'react'
import { Text } from 'react-native'

/** A text that grows smaller until it fits its lines. */
export function FittedText(props: ComponentProps<typeof Text>) {
  return <Text {...props} adjustsFontSizeToFit />
}
