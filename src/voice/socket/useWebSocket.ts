import { useEffect, useState, useSyncExternalStore } from 'react'
import { onReconnect } from '@/core/onReturnToApp'
import { createSocketConnection } from './socketConnection'

/**
 * A WebSocket connection for one screen. Call `connect`, then register handlers with `on`. It reconnects when the
 * network or the app returns, and closes when the screen unmounts.
 */
export function useWebSocket() {
  const [connection] = useState(createSocketConnection)
  const connectionState = useSyncExternalStore(connection.subscribe, connection.getConnectionState)

  useEffect(() => {
    const stopListening = onReconnect(connection.reconnectIfLost)
    return () => {
      stopListening()
      connection.disconnect()
    }
  }, [connection])

  const { connect, disconnect, sendMessage, on, reconnectIfLost } = connection
  return { connectionState, connect, disconnect, sendMessage, on, reconnectIfLost }
}
