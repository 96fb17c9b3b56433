import { addNetworkStateListener, type NetworkState } from 'expo-network'
import { AppState } from 'react-native'
import { createListeners } from './listeners'

/** Calls `callback` whenever the app becomes active again. Returns a function that stops this. */
export function onReturnToApp(callback: () => void) {
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'active') callback()
  })
  return () => subscription.remove()
}

const networkListeners = createListeners('[network] Listener failed')
let lastNetwork: NetworkState = {}

// Keep one listener as long as the app runs, because iOS sends the current state to each new listener. Retries with
// listeners of their own would mistake that for a returning network, and repeat a failing request without a pause.
addNetworkStateListener((network) => {
  const isOtherNetwork = network.type !== lastNetwork.type
  const reachesInternetAgain = network.isInternetReachable && !lastNetwork.isInternetReachable
  lastNetwork = network
  if (network.isConnected && (isOtherNetwork || reachesInternetAgain)) networkListeners.notify()
})

/** Calls `callback` when the network returns or the app becomes active again. Returns a function that stops this. */
export function onReconnect(callback: () => void) {
  const stopListening = onReturnToApp(callback)
  const stopWatching = networkListeners.subscribe(callback)
  return () => {
    stopWatching()
    stopListening()
  }
}
