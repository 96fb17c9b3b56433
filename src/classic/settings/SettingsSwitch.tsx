/*
 * Puts a switch at the end of a settings row and passes everything except the label straight to
 * it.
 */
import { Switch } from 'react-native'
import { classicColors } from '../controls/colors'
import { SettingsRow } from './SettingsPage'

type SettingsSwitchProps = {
  label: string
  value: boolean
  onValueChange: (value: boolean) => void
  disabled?: boolean
}

/**
 * Keeps no state: the switch shows `value`, so the caller has to change it in response to
 * `onValueChange`. The row gets no `onPress`, so a tap on the label does nothing.
 */
export function SettingsSwitch({ label, ...control }: SettingsSwitchProps) {
  return (
    <SettingsRow label={label}>
      <Switch
        {...control}
        accessibilityLabel={label} // phones ignore `aria-label` here
        trackColor={{ false: classicColors['light-grey-2'], true: classicColors.primary }}
        thumbColor={classicColors.white}
        // Browsers ignore `thumbColor` while the switch is on.
        {...({ activeThumbColor: classicColors.white } as object)}
      />
    </SettingsRow>
  )
}
