export { PlainStack as default } from '@/start/PlainStack'

/** If a URL opens another screen, the list of settings is behind it, so that Back leads there. */
export const unstable_settings = { anchor: 'index' }
