import { AppState } from 'react-native'

/** Calls back whenever the app becomes active again; gives the function that ends this. */
export function onReturnToApp(callback: () => void) {
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'active') callback()
  })
  return () => subscription.remove()
}
