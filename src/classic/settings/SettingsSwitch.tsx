import { Switch } from 'react-native'
import { classicColors } from '../controls/colors'
import { SettingsRow } from './SettingsPage'

type SettingsSwitchProps = {
  label: string
  value: boolean
  onValueChange: (value: boolean) => void
  disabled?: boolean
}

export function SettingsSwitch({ label, ...control }: SettingsSwitchProps) {
  return (
    <SettingsRow label={label}>
      <Switch
        {...control}
        accessibilityLabel={label} // phones ignore `aria-label` here
        trackColor={{ false: classicColors['light-grey-2'], true: classicColors.primary }}
        thumbColor={classicColors.white}
        {...({ activeThumbColor: classicColors.white } as object)} // browsers ignore `thumbColor` while the switch is on
      />
    </SettingsRow>
  )
}
