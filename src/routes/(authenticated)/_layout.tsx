import { classicLayout } from '@/classic/classicScreen'

export default classicLayout(async () => (await import('@/classic/tabs/AuthenticatedLayout')).AuthenticatedLayout)

/** Lies under a screen that is opened by its address, so that "back" leads to the tabs. */
export const unstable_settings = { anchor: '(tabs)' }
