// Runs in the browser with the unmodified LiveKit client. Joins a room and records its events in `notes`.
const { Room, RoomEvent, DisconnectReason } = window.LivekitClient
const TOPIC = 'brimo.subtitles'

window.notes = []

window.join = async (token) => {
  const room = new Room()
  window.room = room
  const note = (text) => window.notes.push(text)
  // The handlers are registered before `connect`, so that they also get the first events of the
  // room.
  room.on(RoomEvent.Reconnected, () => note('reconnected'))
  room.on(RoomEvent.Disconnected, (reason) => note(`disconnected ${DisconnectReason[reason]}`))
  room.on(RoomEvent.ActiveSpeakersChanged, (speakers) => note(speakers.length > 0 ? 'speaking' : 'silent'))
  room.on(RoomEvent.TrackSubscribed, (track) => {
    document.body.append(track.attach())
    measure(track.mediaStreamTrack)
  })
  room.on(RoomEvent.DataReceived, (payload) => {
    const { type, data } = JSON.parse(new TextDecoder().decode(payload))
    // Messages with a role get a longer note, such as `new_conversation_item assistant`, so tests
    // can tell the two speakers apart.
    note(data?.role ? `${type} ${data.role}` : type)
    if (type === 'session_initialized') window.session = data
  })
  room.registerTextStreamHandler(TOPIC, async (stream) => {
    let text = ''
    for await (const piece of stream) {
      // `text` is empty until words have arrived, so later pieces of the same stream add no
      // further note.
      if (!text) note('subtitles')
      text += JSON.parse(piece).words.join('')
      window.subtitles = text
    }
  })
  await room.connect(location.origin.replace('http', 'ws'), token)
  const microphone = await room.localParticipant.setMicrophoneEnabled(true)
  // Publishes the microphone muted, so that a test chooses when the learner is heard.
  await microphone.track.mute()
  window.microphone = microphone.track
}

window.say = (type, data) =>
  window.room.localParticipant.publishData(new TextEncoder().encode(JSON.stringify({ type, data })), { reliable: true })

/** The highest volume of the tutor so far, from 0 to 1. */
window.loudest = 0
function measure(track) {
  const context = new AudioContext()
  const analyser = context.createAnalyser()
  context.createMediaStreamSource(new MediaStream([track])).connect(analyser)
  const samples = new Float32Array(analyser.fftSize)
  setInterval(() => {
    analyser.getFloatTimeDomainData(samples)
    // The maximum never falls. Samples of 0.05, -0.4 and 0.2 raise it from 0 to 0.2, because
    // negative ones do not count.
    window.loudest = Math.max(window.loudest, ...samples)
  }, 50)
}
