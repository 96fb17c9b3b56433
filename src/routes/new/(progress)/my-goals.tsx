/*
 * Serves `/new/my-goals` through a loader that imports `MyGoalsScreen` only when called.
 */
import { lazyScreen } from '@/core/lazyScreen'

export default lazyScreen(async () => (await import('@/conversations/calibration/MyGoalsScreen')).MyGoalsScreen)
