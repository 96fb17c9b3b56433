import { classicLayout } from '@/classic/classicScreen'

export default classicLayout(async () => (await import('@/classic/tabs/AuthenticatedLayout')).AuthenticatedLayout)

/** If a URL opens another screen, the tabs are behind it, so that Back leads there. */
export const unstable_settings = { anchor: '(tabs)' }
