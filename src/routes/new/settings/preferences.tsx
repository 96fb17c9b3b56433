/*
 * Serves `/new/settings/preferences` through a loader that imports `PreferencesScreen` only when
 * called.
 */
import { lazyScreen } from '@/core/lazyScreen'

export default lazyScreen(async () => (await import('@/settings/preferences/PreferencesScreen')).PreferencesScreen)
