/*
 * Serves `/new/streak` through a loader that imports `StreakScreen` only when called.
 */
import { lazyScreen } from '@/start/lazyScreen'

export default lazyScreen(async () => (await import('@/progress-settings/StreakScreen')).StreakScreen)
