/*
 * Draws a person and two sound waves as filled black shapes. The caller's props are spread before
 * `viewBox`, so they can set the size but can't change the coordinate system that both paths rely
 * on.
 */
import type { ComponentProps } from 'react'
import Svg, { Path } from 'react-native-svg'

const PERSON =
  'M9 4.25a3.75 3.75 0 1 1 0 7.5 3.75 3.75 0 0 1 0-7.5zM9 13.5c4.1 0 7.5 2 7.5 4.75v.5c0 .7-.55 1.25-1.25 1.25H2.75c-.7 0-1.25-.55-1.25-1.25v-.5C1.5 15.5 4.9 13.5 9 13.5z'
const SOUND =
  'M15.78 5.09a.9.9 0 0 1 1.27.07 4.25 4.25 0 0 1 0 5.68.9.9 0 1 1-1.34-1.2 2.45 2.45 0 0 0 0-3.28.9.9 0 0 1 .07-1.27zM18.61 2.59a.9.9 0 0 1 1.27.07 8 8 0 0 1 0 10.68.9.9 0 1 1-1.34-1.2 6.2 6.2 0 0 0 0-8.28.9.9 0 0 1 .07-1.27z'

/** A speaking person. */
export function RoleplayIcon(props: ComponentProps<typeof Svg>) {
  return (
    <Svg {...props} viewBox="0 0 24 24" fill="none">
      <Path d={PERSON} fill="#000" />
      <Path d={SOUND} fill="#000" />
    </Svg>
  )
}
