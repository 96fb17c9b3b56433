/*
 * Plays a voice room in memory, on an event emitter. `connect` waits for the shared `gate`, then
 * adds the room to `joined` and emits the events of a successful join in a fixed order. From then
 * on a test speaks for the agent and cuts the line with `lose`, while what the app publishes lands
 * in `sent`. The static fields are shared between rooms, so they outlast a single one.
 */
import { EventEmitter } from 'node:events'
import { ConnectionState, DisconnectReason, RoomEvent, Track } from 'livekit-client'
import { SUBTITLES_TOPIC } from '../room/roomMessages'

/** Replaces LiveKit's `Room`. The test controls the agent and the network. */
export class FakeRoom extends EventEmitter {
  static readonly joined: FakeRoom[] = []
  static get current() {
    const room = FakeRoom.joined.at(-1)
    if (!room) throw new Error('No room was joined')
    return room
  }
  /** Messages that the app has sent to any room, as "type" or "type {data}". */
  static readonly sent: string[] = []
  /** `connect` waits for this promise. `disconnect` cancels it. */
  static gate = Promise.resolve()
  static refusesMicrophone = false
  /** Type of a message that the agent sends while the room is still connecting. */
  static greeting: string | undefined

  token = ''
  state = ConnectionState.Disconnected
  readonly agent = { isSpeaking: false }
  readonly remoteParticipants = new Map<string, object>()
  /**
   * Creating a room therefore also changes `FakeMicrophone.latest`; `publishTrack` later swaps in
   * the app's microphone.
   */
  mic = new FakeMicrophone()
  readonly voice = {
    kind: Track.Kind.Audio,
    volume: 1,
    loudness: 0,
    setVolume: (volume: number) => {
      this.voice.volume = volume
    },
    attach() {},
    detach() {},
  }

  readonly localParticipant = {
    setTrackSubscriptionPermissions() {},
    publishTrack: async (track: FakeMicrophone) => {
      if (FakeRoom.refusesMicrophone) throw new Error('No microphone')
      this.mic = track
    },
    publishData: async (bytes: Uint8Array) => {
      const { type, data } = JSON.parse(new TextDecoder().decode(bytes))
      // A message with data is kept as, for example, `user_typed_input {"text":"pan"}`; without
      // data, as its type alone.
      FakeRoom.sent.push(data ? `${type} ${JSON.stringify(data)}` : type)
    },
  }

  private readonly textHandlers = new Map<string, (reader: AsyncIterable<string>) => void>()
  registerTextStreamHandler(topic: string, handler: (reader: AsyncIterable<string>) => void) {
    this.textHandlers.set(topic, handler)
  }
  unregisterTextStreamHandler(topic: string) {
    this.textHandlers.delete(topic)
  }

  async connect(_address: string, token: string) {
    // A `disconnect` during the wait rejects the race, so the room is not added to `joined`. After
    // a join the same rejection has no effect, because the race is already settled.
    const cancelled = new Promise((_, reject) => this.once(RoomEvent.Disconnected, reject))
    await Promise.race([FakeRoom.gate, cancelled])
    this.token = token
    FakeRoom.joined.push(this)
    this.emit(RoomEvent.SignalConnected)
    // Sent before the state becomes Connected, so a handler sees it only if it was registered
    // before that.
    if (FakeRoom.greeting) this.agentSends(FakeRoom.greeting)
    this.setState(ConnectionState.Connected)
    this.remoteParticipants.set('agent', this.agent)
    this.emit(RoomEvent.Connected)
    this.emit(RoomEvent.TrackSubscribed, this.voice, { setEnabled() {} })
  }

  async disconnect() {
    this.mic.stop()
    this.lose(DisconnectReason.CLIENT_INITIATED)
    // Resolves in a later timer task, so under fake timers the clock has to move first.
    await new Promise((resolve) => setTimeout(resolve))
  }

  lose(reason: DisconnectReason) {
    this.setState(ConnectionState.Disconnected)
    this.emit(RoomEvent.Disconnected, reason)
  }

  agentSends(type: string, data?: unknown) {
    // JSON leaves out `data` if it is undefined.
    const bytes = new TextEncoder().encode(JSON.stringify({ type, data }))
    this.emit(RoomEvent.DataReceived, bytes, undefined, undefined, undefined, undefined, 'agent')
  }

  agentWritesSubtitles(...words: string[]) {
    async function* stream() {
      yield JSON.stringify({ words })
    }
    // Without a registered handler, the subtitles are dropped.
    this.textHandlers.get(SUBTITLES_TOPIC)?.(stream())
  }

  /** The app notices the end of speech after 800 ms. */
  agentSpeaks(speaking: boolean) {
    // The fake `watchVolume` reads this value at its next tick.
    this.voice.loudness = speaking ? 1 : 0
  }

  private setState(state: ConnectionState) {
    this.state = state
    this.emit(RoomEvent.ConnectionStateChanged, state)
  }
}

export class FakeMicrophone extends EventEmitter {
  static latest: FakeMicrophone
  constructor() {
    super()
    FakeMicrophone.latest = this
  }
  open = true
  stopOnMute = true
  async mute() {
    this.open = false
  }
  async unmute() {
    this.open = true
  }
  stop() {
    this.open = false
  }
}
