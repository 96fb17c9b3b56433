import { addNetworkStateListener } from 'expo-network'
import { AppState } from 'react-native'

/** Calls back whenever the app becomes active again; gives the function that ends this. */
export function onReturnToApp(callback: () => void) {
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'active') callback()
  })
  return () => subscription.remove()
}

/** Calls back whenever the network or the app returns: requests may work again. */
export function onReconnect(callback: () => void) {
  const stopListening = onReturnToApp(callback)
  const network = addNetworkStateListener(({ isConnected, isInternetReachable }) => {
    if (isConnected && isInternetReachable !== false) callback()
  })
  return () => {
    network.remove()
    stopListening()
  }
}
