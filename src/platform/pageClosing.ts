// A phone ends an app without a word.

export const isPageClosing = () => false

export const onPageClosing = (_listener: () => void) => () => {}
