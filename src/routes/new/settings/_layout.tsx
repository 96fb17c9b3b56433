export { PlainStack as default } from '@/start/PlainStack'

/** Lies under a screen that is opened by its address, so that "back" leads there. */
export const unstable_settings = { anchor: 'index' }
