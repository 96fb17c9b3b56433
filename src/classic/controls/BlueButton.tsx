/*
 * Fixes the text type and both colors of a `Pill`. They come after the spread, so props can't
 * override them.
 */
import { classicColors } from './colors'
import { Pill, type PillProps } from './Pill'

export function BlueButton({ small = false, ...props }: PillProps & { small?: boolean }) {
  return (
    <Pill
      {...props}
      type={small ? 'smallButton' : 'button'}
      color={classicColors.primary}
      textColor={classicColors.white}
    />
  )
}
