/*
 * Serves `/new/vocab` through a loader that imports `VocabScreen` only when called.
 */
import { lazyScreen } from '@/core/lazyScreen'

export default lazyScreen(async () => (await import('@/vocabulary/list/VocabScreen')).VocabScreen)
