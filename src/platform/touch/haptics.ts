/*
 * Plays haptic effects by plain string names, which two tables turn into the library's constants.
 * Each trigger starts its effect and returns at once.
 */
import * as Haptics from 'expo-haptics'

const IMPACTS = {
  light: Haptics.ImpactFeedbackStyle.Light,
  medium: Haptics.ImpactFeedbackStyle.Medium,
  heavy: Haptics.ImpactFeedbackStyle.Heavy,
}

const NOTIFICATIONS = {
  success: Haptics.NotificationFeedbackType.Success,
  warning: Haptics.NotificationFeedbackType.Warning,
  error: Haptics.NotificationFeedbackType.Error,
}

/**
 * Derived from the table, so a new key there is accepted by `triggerHaptic` without a second edit
 * here.
 */
export type HapticImpact = keyof typeof IMPACTS
type HapticNotification = keyof typeof NOTIFICATIONS

// Never wait for haptics, and ignore errors: some devices have none.
const ignore = () => {}

export function triggerHaptic(impact: HapticImpact = 'light') {
  Haptics.impactAsync(IMPACTS[impact]).catch(ignore)
}

export function triggerHapticNotification(notification: HapticNotification) {
  Haptics.notificationAsync(NOTIFICATIONS[notification]).catch(ignore)
}

export function triggerHapticSelection() {
  Haptics.selectionAsync().catch(ignore)
}
