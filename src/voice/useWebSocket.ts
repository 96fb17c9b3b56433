import { useEffect, useState, useSyncExternalStore } from 'react'
import { onReconnect } from '@/core/onReturnToApp'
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
    const stopListening = onReconnect(recover)
    return () => {
      stopListening()
      connection.disconnect()
    }
  }, [connection])

  const { connect, disconnect, sendMessage, on, manualReconnect } = connection
  return { connectionState, connect, disconnect, sendMessage, on, manualReconnect }
}
