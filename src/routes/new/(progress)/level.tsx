/*
 * Serves `/new/level` through a loader that imports `LevelScreen` only when called.
 */
import { lazyScreen } from '@/core/lazyScreen'

export default lazyScreen(async () => (await import('@/progress/level/LevelScreen')).LevelScreen)
