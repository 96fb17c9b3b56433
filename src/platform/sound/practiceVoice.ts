import { getAudioContext } from './webAudio'

const SPEECH_SECONDS = 1
const PAUSE_SECONDS = 2

/** Replaces the page's microphone by a simulated voice: it pauses for two seconds, speaks for one, and starts again. */
export function speakInsteadOfMicrophone() {
  const context = getAudioContext()
  const voice = new AudioBuffer({
    length: (SPEECH_SECONDS + PAUSE_SECONDS) * context.sampleRate,
    sampleRate: context.sampleRate,
  })
  const samples = voice.getChannelData(0)
  for (let at = 0; at < SPEECH_SECONDS * context.sampleRate; at++) {
    const time = at / context.sampleRate
    // A hum with four syllables per second.
    samples[at] = 0.2 * Math.sin(2 * Math.PI * 160 * time) * Math.sin(4 * Math.PI * time) ** 2
  }
  const speaker = new AudioBufferSourceNode(context, { buffer: voice, loop: true })
  const microphone = new MediaStreamAudioDestinationNode(context)
  speaker.connect(microphone)
  speaker.start(0, SPEECH_SECONDS) // begins with the pause, so that the tutor hears the first word from its start

  const getUserMedia = async () => microphone.stream.clone()
  // Pages without an encrypted connection have no `mediaDevices`.
  if (navigator.mediaDevices) navigator.mediaDevices.getUserMedia = getUserMedia
  else Object.defineProperty(navigator, 'mediaDevices', { value: { getUserMedia } })
}
