import { classicColors } from './colors'
import { Pill, type PillProps } from './Pill'

export function BlueButton({ small = false, ...props }: Omit<PillProps, 'style'> & { small?: boolean }) {
  return (
    <Pill
      {...props}
      type={small ? 'smallButton' : 'button'}
      color={classicColors.primary}
      textColor={classicColors.white}
    />
  )
}
