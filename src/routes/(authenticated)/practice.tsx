/*
 * Serves `/practice` through a loader that imports `Practice` only when called.
 */
import { classicScreen } from '@/classic/classicScreen'

export default classicScreen(async () => (await import('@/classic/practice/Practice')).Practice)
