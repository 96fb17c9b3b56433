/*
 * Shows the switches for practice reminders and smart scheduling, and a row for the reminder time.
 * The values and actions all come from one `useReminder` object, so nothing is kept or saved here.
 * Its `data` goes to the page, which decides when the rows can appear.
 */
import { View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { disabledFade } from '@/design/motion/disabledFade'
import { useReminder } from '@/settings/notifications/useReminder'
import { StyledText } from '../controls/StyledText'
import { SettingsGroup, SettingsPage, SettingsRow } from './SettingsPage'
import { SettingsSwitch } from './SettingsSwitch'

export function Notifications() {
  const { t } = useLocalization()
  // Two separate conditions lock the controls: smart scheduling needs `isOn`, while the time row
  // needs `hasOwnTime`. The time stays visible in both cases, but it can be changed only in the
  // second.
  const reminder = useReminder()
  return (
    <SettingsPage title={t('settings.notifications')} data={reminder.data}>
      <SettingsGroup>
        <SettingsSwitch
          label={t('settings.notifications.dailyPracticeReminders')}
          value={reminder.isOn}
          onValueChange={() => void reminder.toggle()}
        />
        <Animated.View style={disabledFade(!reminder.isOn)}>
          <SettingsSwitch
            label={t('settings.notifications.smartScheduling')}
            value={reminder.isSmart}
            onValueChange={reminder.toggleSmart}
            disabled={!reminder.isOn}
          />
        </Animated.View>
        <View>
          <SettingsRow
            label={t('settings.notifications.reminderTime')}
            disabled={!reminder.hasOwnTime}
            onPress={() => void reminder.chooseTime()}
          >
            <StyledText color="primary" style={{ flexShrink: 0 }}>
              {reminder.time}
            </StyledText>
          </SettingsRow>
        </View>
      </SettingsGroup>
    </SettingsPage>
  )
}
