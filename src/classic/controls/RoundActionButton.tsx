/*
 * A `Pill` with bold text. The caller has to choose the background color.
 */
import { Pill, type PillProps } from './Pill'

type RoundActionButtonProps = PillProps & { color: string; textColor?: string }

export function RoundActionButton({ textColor = 'white', ...props }: RoundActionButtonProps) {
  return <Pill {...props} type="bold" textColor={textColor} />
}
