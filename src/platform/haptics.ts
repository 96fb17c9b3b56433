/*
 * Starts haptic feedback without making the caller wait: the functions return at once and drop a
 * rejected promise.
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
 * Taken from the table's keys, so a new entry there becomes an accepted name by itself.
 */
export type HapticImpact = keyof typeof IMPACTS
type HapticNotification = keyof typeof NOTIFICATIONS

// A press never waits for its haptic, and a device without haptics is no failure.
const ignore = () => {}

export function triggerHaptic(impact: HapticImpact = 'light') {
  // Without the `catch`, a failure would surface as an unhandled rejection.
  Haptics.impactAsync(IMPACTS[impact]).catch(ignore)
}

export function triggerHapticNotification(notification: HapticNotification) {
  Haptics.notificationAsync(NOTIFICATIONS[notification]).catch(ignore)
}

export function triggerHapticSelection() {
  Haptics.selectionAsync().catch(ignore)
}
