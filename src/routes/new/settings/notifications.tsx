/*
 * Serves `/new/settings/notifications` through a loader that imports `NotificationsScreen` only
 * when called.
 */
import { lazyScreen } from '@/core/lazyScreen'

export default lazyScreen(
  async () => (await import('@/settings/notifications/NotificationsScreen')).NotificationsScreen,
)
