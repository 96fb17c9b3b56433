// A phone ends an app without a word.

export const isPageClosing = () => false

export const onPageClosing = (_listener: () => void) => () => {}

export const rememberForReload = (_fact: string) => {}

export const isRemembered = (_fact: string) => false
