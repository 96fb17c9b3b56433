import { addNetworkStateListener, type NetworkState } from 'expo-network'
import { AppState } from 'react-native'
import { createListeners } from './listeners'

/** Calls back whenever the app becomes active again; gives the function that ends this. */
export function onReturnToApp(callback: () => void) {
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'active') callback()
  })
  return () => subscription.remove()
}

const networkReturns = createListeners('[network] Listener failed')
let lastNetwork: NetworkState = {}

// The app keeps this one listener for as long as it runs, because iOS sends the current state to each new listener.
// Retries that add their own would take that for the network's return, and repeat a failing request without a pause.
addNetworkStateListener((network) => {
  const isOther = network.type !== lastNetwork.type
  const reachesInternetAgain = network.isInternetReachable && !lastNetwork.isInternetReachable
  lastNetwork = network
  if (network.isConnected && (isOther || reachesInternetAgain)) networkReturns.notify()
})

/** Calls back whenever the network or the app returns: requests may work again. */
export function onReconnect(callback: () => void) {
  const stopListening = onReturnToApp(callback)
  const stopWatching = networkReturns.subscribe(callback)
  return () => {
    stopWatching()
    stopListening()
  }
}
