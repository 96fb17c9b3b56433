export { NewLayout as default } from '@/home/NewLayout'

/** If a URL opens another screen, the home is behind it, so that Back leads there. */
export const unstable_settings = { anchor: 'home' }
