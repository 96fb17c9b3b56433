/*
 * Lays out the reminder's settings as two switches and a time. The values and the handlers all
 * come from `useReminder`, and no state is kept here. The rows depend on each other: smart
 * scheduling can be switched only while the reminder is on, and the time can be chosen only while
 * `hasOwnTime` is true.
 */
import { StyleSheet } from 'react-native'
import Animated from 'react-native-reanimated'
import { useLocalization } from '@/core/texts/useLocalization'
import { disabledFade } from '@/design/motion/disabledFade'
import { PressableFeedback } from '@/design/press/PressableFeedback'
import { AppText } from '@/design/text/AppText'
import { colors, spacing, textStyles } from '@/design/tokens'
import { rowStyles } from '../rows/SettingsRow'
import { SettingsToggleRow } from '../rows/SettingsToggleRow'
import { SettingsGroup, SettingsPage } from '../SettingsPage'
import { useReminder } from './useReminder'

/** Settings of the daily practice reminder. */
export function NotificationsScreen() {
  const { t } = useLocalization()
  const reminder = useReminder()
  // Without `data`, the page would show the rows before the settings have loaded.
  return (
    <SettingsPage title={t('new.settings.notifications')} data={reminder.data}>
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
        <TimeRow time={reminder.time} disabled={!reminder.hasOwnTime} onPress={reminder.chooseTime} />
      </SettingsGroup>
    </SettingsPage>
  )
}

/**
 * Only the time can be pressed, not the whole row, so `hitSlop` extends its small touch area on
 * every side. When disabled, the row fades as a whole and the press is blocked.
 */
function TimeRow({ time, disabled, onPress }: { time: string; disabled: boolean; onPress: () => void }) {
  const { t } = useLocalization()
  return (
    <Animated.View style={[rowStyles.row, disabledFade(disabled)]}>
      <AppText
        variant="headingM"
        numberOfLines={2}
        adjustsFontSizeToFit
        style={[rowStyles.flexible, textStyles.primary]}
      >
        {t('settings.notifications.reminderTime')}
      </AppText>
      <PressableFeedback disabled={disabled} hitSlop={spacing[16]} onPress={onPress} style={styles.fadesWithRow}>
        <AppText variant="bodyLabelL" style={styles.time}>
          {time}
        </AppText>
      </PressableFeedback>
    </Animated.View>
  )
}

/**
 * Nested opacities multiply: if the row and the time each had 0.5, the time would appear at 0.25.
 * With `fadesWithRow`, the time keeps 1 and fades just as much as its label.
 */
const styles = StyleSheet.create({
  time: { color: colors.content.accent },
  fadesWithRow: { opacity: 1 },
})
