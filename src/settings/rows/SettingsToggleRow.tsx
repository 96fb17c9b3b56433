/*
 * Lays out a row with an optional icon, a label and a switch, and leaves the value to its parent:
 * a press calls `onValueChange`, and the switch moves once a new `value` arrives.
 */
import Animated from 'react-native-reanimated'
import { Icon, type IconName } from '@/design/icons/Icon'
import { disabledFade } from '@/design/motion/disabledFade'
import { AppText } from '@/design/text/AppText'
import { useLongWordStyle } from '@/design/text/useLongWordStyle'
import { colors, textStyles } from '@/design/tokens'
import { typeScale } from '@/design/type'
import { rowStyles } from './SettingsRow'
import { Toggle } from './Toggle'

type SettingsToggleRowProps = {
  icon?: IconName
  label: string
  value: boolean
  onValueChange: (value: boolean) => void
  disabled?: boolean
}

/** Width of the toggle, the paddings and the page's margins. */
const RESERVED_WIDTH = 152

export function SettingsToggleRow({ icon, label, value, onValueChange, disabled = false }: SettingsToggleRowProps) {
  const labelStyle = useLongWordStyle(label, typeScale.headingM, RESERVED_WIDTH)
  // Later styles win, so `rowStyles.flexible` sets `flex` and `minWidth` even if `labelStyle` has
  // them too. The label takes the free width and can shrink, which keeps the switch at the end of
  // the row.
  return (
    <Animated.View aria-disabled={disabled} style={[rowStyles.row, disabledFade(disabled)]}>
      {icon && <Icon name={icon} color={colors.content.primary} />}
      <AppText numberOfLines={2} adjustsFontSizeToFit style={[labelStyle, rowStyles.flexible, textStyles.primary]}>
        {label}
      </AppText>
      <Toggle label={label} value={value} onValueChange={onValueChange} disabled={disabled} />
    </Animated.View>
  )
}
