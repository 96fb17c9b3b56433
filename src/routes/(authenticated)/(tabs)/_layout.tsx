/*
 * Passes `classicLayout` a loader that imports `MainTabs` only when called.
 */
import { classicLayout } from '@/classic/classicScreen'

export default classicLayout(async () => (await import('@/classic/tabs/MainTabs')).MainTabs)
