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
        {...THUMB_WHEN_ON}
      />
    </SettingsRow>
  )
}

// Browsers ignore `thumbColor` while a switch is on.
const THUMB_WHEN_ON = { activeThumbColor: classicColors.white } as object
