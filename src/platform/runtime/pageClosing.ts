import { AppState } from 'react-native'

// Phones don't report when they end an app, but they do so only after the app has left the foreground.

/** Calls `listener` with false when the app leaves the foreground, and with true when it returns. Phones only. */
export function onForegroundChange(listener: (isInForeground: boolean) => void) {
  const subscription = AppState.addEventListener('change', (state) => listener(state === 'active'))
  return () => subscription.remove()
}

export const isPageClosing = () => false

export const onPageClosing = (_listener: () => void) => () => {}
