/*
 * Draws the switch for one supporting line but keeps no state itself. The caller runs
 * `useSupportingLine` and passes the result in as `line`, so the same object can also supply the
 * text. Presses go to `line.press`, and `line.loading` both swaps the icon and blocks further
 * presses.
 */
import { CircularLoader } from '@/design/CircularLoader'
import { Icon, type IconName } from '@/design/Icon'
import { PressableFeedback } from '@/design/PressableFeedback'
import { colors, spacing } from '@/design/tokens'
import type { useSupportingLine } from './useSupportingLine'

type Props = {
  icon: IconName
  label: string
  line: ReturnType<typeof useSupportingLine>
  /**
   * Only sets `aria-pressed`. Whether a press opens or closes the line depends on the stored entry
   * behind `line`.
   */
  shown: boolean
  disabled?: boolean
  size: number
  color?: string
}

/** Shows and hides a translation or romanization. While that is being fetched, the icon is a loading indicator. */
export function SupportingLineButton({ icon, label, line, shown, disabled, size, color }: Props) {
  return (
    <PressableFeedback
      aria-label={label}
      aria-pressed={shown}
      disabled={disabled || line.loading}
      hitSlop={spacing[8]}
      onPress={line.press}
    >
      {line.loading ? (
        <CircularLoader size={size} color={colors.content.accent} />
      ) : (
        <Icon name={icon} size={size} color={color ?? colors.content.accent} />
      )}
    </PressableFeedback>
  )
}
