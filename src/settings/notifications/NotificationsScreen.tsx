import { StyleSheet } from 'react-native'
import Animated from 'react-native-reanimated'
import { openNotificationSettings } from '@/core/account/notificationPermission'
import { useLocalization } from '@/core/texts/useLocalization'
import { convert24HourTo12Hour, convertDateTo24HourTime, parseTimeToDate } from '@/core/time'
import { AppText } from '@/design/AppText'
import { disabledFade } from '@/design/disabledFade'
import { PressableFeedback } from '@/design/PressableFeedback'
import { colors, spacing, textStyles } from '@/design/tokens'
import { showAlert } from '@/platform/alert'
import { pickTime } from '@/platform/timePicker'
import { rowStyles } from '../rows/SettingsRow'
import { SettingsToggleRow } from '../rows/SettingsToggleRow'
import { SettingsGroup, SettingsPage } from '../SettingsPage'
import { useReminder } from './useReminder'

const MINUTE_STEP = 15

/** Whether and when the learner is reminded to practise. */
export function NotificationsScreen() {
  const { t } = useLocalization()
  const reminder = useReminder({ onBlocked: showSettingsAlert })

  function showSettingsAlert() {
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

  return (
    <SettingsPage title={t('new.settings.notifications')}>
      <SettingsGroup>
        <SettingsToggleRow
          label={t('settings.notifications.dailyPracticeReminders')}
          value={reminder.isOn}
          onValueChange={reminder.toggle}
        />
        <SettingsToggleRow
          label={t('settings.notifications.smartScheduling')}
          value={reminder.isSmart}
          onValueChange={reminder.toggleSmart}
          disabled={!reminder.isOn}
        />
        <TimeRow time={reminder.time} disabled={!reminder.isOn || reminder.isSmart} onPress={chooseTime} />
      </SettingsGroup>
    </SettingsPage>
  )
}

function TimeRow({ time, disabled, onPress }: { time: string; disabled: boolean; onPress: () => void }) {
  const { t } = useLocalization()
  return (
    <Animated.View style={[rowStyles.row, disabledFade(disabled)]}>
      <AppText variant="headingM" numberOfLines={2} style={[rowStyles.rest, textStyles.primary]}>
        {t('settings.notifications.reminderTime')}
      </AppText>
      <PressableFeedback disabled={disabled} hitSlop={spacing[16]} onPress={onPress} style={styles.fadesWithRow}>
        <AppText variant="bodyLabelL" style={styles.time}>
          {convert24HourTo12Hour(time)}
        </AppText>
      </PressableFeedback>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  time: { color: colors.content.accent },
  fadesWithRow: { opacity: 1 },
})
