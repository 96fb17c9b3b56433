import { addNetworkStateListener } from 'expo-network'
import { useEffect, useState, useSyncExternalStore } from 'react'
import { AppState } from 'react-native'
import { createSocketConnection } from './socketConnection'

/**
 * The stream of words for one screen: `await connect(path, params)`, then register handlers with `on`.
 * While the screen shows, a lost connection returns with the network and with the app. It ends with the screen.
 */
export function useWebSocket() {
  const [connection] = useState(createSocketConnection)
  const connectionState = useSyncExternalStore(connection.subscribe, connection.getConnectionState)

  useEffect(() => {
    const recover = () => {
      const state = connection.getConnectionState()
      if (state === 'disconnected' || state === 'reconnect_failed') void connection.reconnect()
    }
    const network = addNetworkStateListener(({ isConnected, isInternetReachable }) => {
      if (isConnected && isInternetReachable !== false) recover()
    })
    const app = AppState.addEventListener('change', (state) => {
      if (state === 'active') recover()
    })
    return () => {
      network.remove()
      app.remove()
      connection.disconnect()
    }
  }, [connection])

  const { connect, disconnect, sendMessage, on, manualReconnect } = connection
  return { connectionState, connect, disconnect, sendMessage, on, manualReconnect }
}
