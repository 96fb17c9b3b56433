import Animated from 'react-native-reanimated'
import { AppText } from '@/design/AppText'
import { disabledFade } from '@/design/disabledFade'
import { Icon, type IconName } from '@/design/Icon'
import { colors, textStyles } from '@/design/tokens'
import { rowStyles } from './SettingsRow'
import { Toggle } from './Toggle'

type SettingsToggleRowProps = {
  icon?: IconName
  label: string
  value: boolean
  onValueChange: (value: boolean) => void
  disabled?: boolean
}

export function SettingsToggleRow({ icon, label, value, onValueChange, disabled = false }: SettingsToggleRowProps) {
  return (
    <Animated.View aria-disabled={disabled} style={[rowStyles.row, disabledFade(disabled)]}>
      {icon && <Icon name={icon} color={colors.content.primary} />}
      <AppText
        variant="headingM"
        numberOfLines={2}
        adjustsFontSizeToFit
        style={[rowStyles.flexible, textStyles.primary]}
      >
        {label}
      </AppText>
      <Toggle label={label} value={value} onValueChange={onValueChange} disabled={disabled} />
    </Animated.View>
  )
}
