import { getToken, tokenUpdateManager } from '@/core/backend'
import { getDeviceInfo } from '@/core/device'
import { createListeners } from '@/core/listeners'
import { captureError, captureWarning } from '@/core/report'
import { settings } from '@/core/settings'
import { appInfo } from '@/platform/runtime/appInfo'
import { hasAttestation } from '@/platform/services/attestation'
import { interruptPlayback } from '../playback/audioPlayback'
import { getAppCheckTokenWithStatus } from './appCheck'

export type ConnectionState = 'disconnected' | 'connecting' | 'connected' | 'reconnecting' | 'reconnect_failed'

/** A message in either direction. */
export type SocketMessage = {
  type: string
  data?: unknown
}

/** Handles messages of the server, and "reconnect_failed", which has the `code` and `reason` of the last close. */
type SocketHandler = (message: SocketMessage) => void

const NORMAL_CLOSE = 1000
const MAX_RECONNECT_ATTEMPTS = 1

type SocketConnection = ReturnType<typeof createSocketConnection>

/** The app has only one open connection: `connect` closes the previous one. */
let activeConnection: SocketConnection | undefined

/** Creates a WebSocket connection, over which the server sends words as soon as each is ready. */
export function createSocketConnection() {
  let state: ConnectionState = 'disconnected'
  let target: { path: string; params: Record<string, string> } | undefined
  let socket: WebSocket | undefined
  let queue: SocketMessage[] = []
  let reconnects = 0
  /** Number of the latest attempt to open a socket. An older attempt stops when it has fetched its tokens. */
  let newestAttempt = 0
  let fetchingTokens = false
  let stopTokenUpdates = () => {}
  const stateChanges = createListeners('[socket] Listener failed')
  const handlers = new Map<string, Set<SocketHandler>>()

  const connection = {
    /** Removes all handlers. Messages can be sent immediately: they are queued until the server is ready. */
    async connect(path: string, params: Record<string, string>) {
      if (fetchingTokens) return
      if (activeConnection !== connection) activeConnection?.disconnect()
      activeConnection = connection
      handlers.clear()
      target = { path, params }
      await open('connecting')
    },

    /** Connects again with the path and parameters of the last `connect`. */
    async reconnect() {
      if (target && !fetchingTokens) await open('reconnecting')
    },

    /** Call this when the network returns, or before the connection is needed again. */
    reconnectIfLost() {
      if (state === 'disconnected' || state === 'reconnect_failed') void connection.reconnect()
    },

    disconnect() {
      if (activeConnection === connection) activeConnection = undefined
      newestAttempt++
      fetchingTokens = false
      target = undefined
      queue = []
      dropSocket()
      setState('disconnected')
    },

    /** Returns false if the message was queued, because the connection is not ready. */
    sendMessage(message: SocketMessage) {
      if (state !== 'connected' || socket?.readyState !== WebSocket.OPEN) {
        queue.push(message)
        return false
      }
      socket.send(JSON.stringify(message))
      return true
    },

    on(type: string, handler: SocketHandler) {
      const handlersOfType = handlers.get(type) ?? new Set()
      handlers.set(type, handlersOfType.add(handler))
      return () => {
        handlersOfType.delete(handler)
      }
    },

    subscribe: stateChanges.subscribe,

    getConnectionState: () => state,
  }

  async function open(next: ConnectionState) {
    const attempt = ++newestAttempt
    dropSocket()
    setState(next)
    fetchingTokens = true
    const [token, appCheck] = await Promise.all([getToken().catch(() => null), getAppCheckTokenWithStatus()])
    if (attempt !== newestAttempt || !target) return
    fetchingTokens = false

    const query = new URLSearchParams({ token: token ?? '', ...target.params })
    if (appCheck.token) query.set('app_check_token', appCheck.token)
    else if (hasAttestation) {
      report(captureError, 'App Check token not sent', {
        app_check_status: appCheck.status,
        app_check_error_code: appCheck.errorCode ?? 'unknown',
        error_message: appCheck.errorMessage ?? 'unknown',
        is_reconnecting: next === 'reconnecting',
      })
    }
    // Never log this URL, because it contains the token.
    const opened = new WebSocket(`${settings.apiHost.replace(/^http/, 'ws')}${target.path}?${query}`)
    socket = opened
    opened.onmessage = ({ data }) => receive(data)
    opened.onerror = ({ type }) => console.warn('[socket] WebSocket error', context({ event_type: type }))
    opened.onclose = handleClose
    sendNewTokens(token)
  }

  /** Closes the socket and ignores its events from now on. */
  function dropSocket() {
    stopTokenUpdates()
    const dropped = socket
    socket = undefined
    if (!dropped) return
    dropped.onmessage = dropped.onerror = dropped.onclose = null
    // Some platforms cannot close a socket that is still connecting. Close it as soon as it is open.
    if (dropped.readyState === WebSocket.CONNECTING) dropped.onopen = () => dropped.close(NORMAL_CLOSE)
    else dropped.close(NORMAL_CLOSE)
  }

  function sendNewTokens(sent: string | null) {
    let last = sent
    stopTokenUpdates = tokenUpdateManager.subscribe((token) => {
      if (token === last) return
      last = token
      connection.sendMessage({ type: 'token_update', data: { token } })
    })
  }

  function receive(frame: unknown) {
    const message = parseFrame(frame)
    if (!message) return report(captureWarning, 'Dropped a frame that is no message')
    if (message.type === 'session_initialized') {
      reconnects = 0
      setState('connected')
      const waiting = queue
      queue = [] // empty it first, because `sendMessage` adds a message again if it cannot be sent
      waiting.forEach(connection.sendMessage)
    }
    dispatch(message)
  }

  function dispatch(message: SocketMessage) {
    const { type } = message
    const handlersOfType = handlers.get(type)
    if (!handlersOfType?.size)
      captureWarning('[socket] No handler registered for message type', undefined, { messageType: type })
    for (const handler of handlersOfType ?? []) handler(message)
  }

  function handleClose(event: CloseEvent) {
    dropSocket()
    if (event.code === NORMAL_CLOSE) return setState('disconnected')
    report(captureWarning, 'WebSocket abnormal close', {
      close_code: event.code,
      close_reason: event.reason,
      was_clean: event.wasClean,
    })
    interruptPlayback()
    attemptReconnect(event)
  }

  function attemptReconnect(event?: CloseEvent) {
    if (reconnects < MAX_RECONNECT_ATTEMPTS) {
      reconnects++
      void connection.reconnect()
      return
    }
    report(captureError, 'WebSocket reconnect failed after max attempts', {
      max_reconnect_attempts: MAX_RECONNECT_ATTEMPTS,
      close_code: event?.code,
      close_reason: event?.reason,
    })
    dispatch({ type: 'reconnect_failed', data: { code: event?.code, reason: event?.reason } })
    setState('reconnect_failed')
    reconnects = 0
  }

  function setState(next: ConnectionState) {
    if (next === state) return
    state = next
    stateChanges.notify()
  }

  function report(capture: typeof captureError, what: string, extra?: Record<string, unknown>) {
    capture(`[socket] ${what}`, undefined, context(extra))
  }

  function context(extra?: Record<string, unknown>) {
    const version = appInfo.version ?? 'unknown'
    return { path: target?.path, reconnect_attempts: reconnects, app_version: version, ...getDeviceInfo(), ...extra }
  }

  return connection
}

function parseFrame(frame: unknown): SocketMessage | null {
  try {
    const message = JSON.parse(String(frame))
    return typeof message?.type === 'string' ? message : null
  } catch {
    return null
  }
}
