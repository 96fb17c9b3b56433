/*
 * Serves `/mastered` through a loader that imports `Mastered` only when called.
 */
import { classicScreen } from '@/classic/classicScreen'

export default classicScreen(async () => (await import('@/classic/vocab/Mastered')).Mastered)
