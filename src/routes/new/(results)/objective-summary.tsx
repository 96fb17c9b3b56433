/*
 * Serves `/new/objective-summary` through a loader that imports `ObjectiveSummaryScreen` only when
 * called.
 */
import { lazyScreen } from '@/start/lazyScreen'

export default lazyScreen(async () => (await import('@/conversations/ObjectiveSummaryScreen')).ObjectiveSummaryScreen)
