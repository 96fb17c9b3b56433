import type { ComponentProps } from 'react'
import { View } from 'react-native'

export type AutoFocusViewProps = ComponentProps<typeof View> & {
  /** Takes the focus even from an element that stays on the page, such as "Continue" below the steps of a form. */
  alwaysTakesFocus?: boolean
}

/** On phones, screen readers move to new content by themselves. */
export const AutoFocusView = ({ alwaysTakesFocus, ...props }: AutoFocusViewProps) => <View {...props} />
