/*
 * Serves `/new/settings/account` through a loader that imports `AccountScreen` only when called.
 */
import { lazyScreen } from '@/core/lazyScreen'

export default lazyScreen(async () => (await import('@/settings/account/AccountScreen')).AccountScreen)
