export { NewLayout as default } from '@/home/NewLayout'

/** Lies under a screen that is opened by its address, so that "back" leads home. */
export const unstable_settings = { anchor: 'home' }
