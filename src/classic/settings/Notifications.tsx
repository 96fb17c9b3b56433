import { View } from 'react-native'
import Animated from 'react-native-reanimated'
import { openNotificationSettings } from '@/core/account/notificationPermission'
import { useLocalization } from '@/core/texts/useLocalization'
import { convert24HourTo12Hour, convertDateTo24HourTime, parseTimeToDate } from '@/core/time'
import { disabledFade } from '@/design/disabledFade'
import { showAlert } from '@/platform/alert'
import { pickTime } from '@/platform/timePicker'
import { useReminder } from '@/settings/notifications/useReminder'
import { StyledText } from '../controls/StyledText'
import { SettingsGroup, SettingsPage, SettingsRow } from './SettingsPage'
import { SettingsSwitch } from './SettingsSwitch'

const MINUTE_STEP = 15

export function Notifications() {
  const { t } = useLocalization()
  const reminder = useReminder({ onBlocked: showNotificationSettingsAlert })

  function showNotificationSettingsAlert() {
    showAlert(
      t('settings.notifications.notificationsDisabled'),
      t('settings.notifications.notificationsDisabledMessage'),
      [
        { text: t('common.cancel'), style: 'cancel' },
        { text: t('settings.system.open'), onPress: () => openNotificationSettings().then(reminder.checkPermission) },
      ],
    )
  }
  async function chooseTime() {
    const labels = { done: t('common.done'), cancel: t('common.cancel') }
    const picked = await pickTime({ value: parseTimeToDate(reminder.time), minuteStep: MINUTE_STEP, labels })
    if (picked) reminder.setTime(convertDateTo24HourTime(picked))
  }

  const hasNoTime = !reminder.isOn || reminder.isSmart
  return (
    <SettingsPage title={t('settings.notifications')}>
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
            disabled={hasNoTime}
            onPress={() => void chooseTime()}
          >
            <StyledText color="primary">{convert24HourTo12Hour(reminder.time)}</StyledText>
          </SettingsRow>
        </View>
      </SettingsGroup>
    </SettingsPage>
  )
}
